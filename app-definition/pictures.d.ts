/**
 * Types `.jpg` imports; a top-level import here would turn this ambient declaration into an
 * augmentation.
 */
declare module '*.jpg' {
  const picture: import('../runtime/types').AssetSource;
  export default picture;
}

/** A picture in the bundle, as the toolkit's image takes it. */
declare module '*.png' {
  const picture: number;
  export default picture;
}

declare module '*.jpg' {
  const picture: number;
  export default picture;
}

declare module '*.svg' {
  const picture: number;
  export default picture;
}

/** A font in the bundle. */
declare module '*.ttf' {
  const font: number;
  export default font;
}

declare module '*.woff2' {
  const font: number;
  export default font;
}

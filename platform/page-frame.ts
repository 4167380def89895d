/** The browser's page may keep the app in a frame of a phone's size. */
export const getPageFrame = (): HTMLElement | null =>
  document.getElementById('responsive-preview-frame');

/** In milliseconds. */
export const RETRY_TIME = 3000;

/**
 * For what the browser's page loads with its first use. Does not give up while the connection is weak:
 * a map or an animation may be all that a screen shows.
 */
export async function loadLate<Part>(load: () => Promise<Part>): Promise<Part> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      console.error('A part of the app could not be loaded', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_TIME));
    }
  }
}

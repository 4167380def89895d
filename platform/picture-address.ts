/** The address from which this platform loads a picture or a file. */
export const pictureAddress = (address: string): string => address;

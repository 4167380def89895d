/** Only Android's figures are asked for. The package that reads them brings a list of all browsers along. */
export const getAndroidDiagnosticInfo = async () => ({});

export const reportError = (error: unknown) => window.reportError(error);

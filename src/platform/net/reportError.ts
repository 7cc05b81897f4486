/** Reports an error that the app has caught and can live with. */
export const reportError = (error: unknown) => ErrorUtils.getGlobalHandler()(error, false);

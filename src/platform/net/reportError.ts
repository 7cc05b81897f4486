/** Reports an error that the app has caught. The app keeps running. */
export const reportError = (error: unknown) => ErrorUtils.getGlobalHandler()(error, false);

/** For an error that was caught but should be known all the same. */
export const reportError = (error: unknown) => ErrorUtils.getGlobalHandler()(error, false);

/** Whether animations can use the native driver, which runs them without the JavaScript thread. */
export const nativeDriver = true;

/** For repeating animations: the native driver runs them without the JavaScript thread. */
export const nativeDriver = true;

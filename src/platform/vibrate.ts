import { Vibration } from 'react-native';

/** Vibrates twice, `length` milliseconds each time. Call this when something new has arrived. */
export const buzzTwice = (length: number) => Vibration.vibrate([0, length, 120, length]);

import { Vibration } from 'react-native';

/** Two buzzes of this many milliseconds each: something new has come in. */
export const buzzTwice = (length: number) => Vibration.vibrate([0, length, 120, length]);

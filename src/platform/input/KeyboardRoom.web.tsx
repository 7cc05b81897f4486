import { View } from 'react-native';
import type { KeyboardRoomProps } from './KeyboardRoom';

/** A browser makes room for the keyboard itself. */
export const KeyboardRoom = ({ style, children }: KeyboardRoomProps) => <View style={style}>{children}</View>;

import { View } from 'react-native';
import type { KeyboardRoomProps } from './KeyboardRoom';

/** A browser makes room for its keyboard by itself. */
export const KeyboardRoom = ({ style, children }: KeyboardRoomProps) => <View style={style}>{children}</View>;

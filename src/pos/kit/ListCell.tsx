import type { ComponentProps } from 'react';
import { View } from 'react-native';

/** The cell of a searchable `FlashList`. */
export function ListCell({ onLayout, ...cell }: ComponentProps<typeof View>) {
  return (
    <View
      {...cell}
      onLayout={(event) => {
        try {
          onLayout?.(event);
        } catch {
          // The list throws if a removed cell reports its size. On a phone, this error would close the app.
        }
      }}
    />
  );
}

import type { ComponentProps } from 'react';
import { View } from 'react-native';

/**
 * The cell of a searchable `FlashList`. The list throws an error if a removed cell still reports its size. On a phone, that error
 * would close the app.
 */
export function ListCell({ onLayout, ...cell }: ComponentProps<typeof View>) {
  return (
    <View
      {...cell}
      onLayout={(event) => {
        try {
          onLayout?.(event);
        } catch {
          // The list no longer contains this cell.
        }
      }}
    />
  );
}

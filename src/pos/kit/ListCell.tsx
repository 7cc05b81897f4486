import type { ComponentProps } from 'react';
import { View } from 'react-native';

/**
 * For a `FlashList` whose rows can be searched. The list throws over the size of a cell that has just gone, and on a phone an
 * error there closes the app.
 */
export function ListCell({ onLayout, ...cell }: ComponentProps<typeof View>) {
  return (
    <View
      {...cell}
      onLayout={(event) => {
        try {
          onLayout?.(event);
        } catch {
          // The list has been laid out without it.
        }
      }}
    />
  );
}

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { radiusOf } from '@/pos/styles/order/notation';
import { ThemedPress } from '@/pos/styles/order/ThemedPress';
import { tilePress } from './tileParts';
import type { ThemedTileProps } from './tileProps';

type Props = ThemedTileProps & { hard?: boolean; style?: StyleProp<ViewStyle>; children: ReactNode };

/** The card of a themed tile. A sold-out card fades together with its shadow, which would otherwise show through the card. */
export const TileCard = ({ facts, os: { tile }, hard, style, children }: Props) => (
  <ThemedPress
    {...tilePress(facts)}
    hard={hard}
    radius={radiusOf(tile.card)}
    outerStyle={!facts.available && { opacity: 0.72 }}
    needsOffscreenAlphaCompositing={hard && !facts.available}
    style={[tile.card, style]}
    hoveredStyle={tile.cardHovered}
    pressedStyle={tile.cardPressed}
  >
    {children}
  </ThemedPress>
);

import { View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { GradientFill } from '@/pos/kit/GradientFill';
import { css, fill, ROW_CENTRED, radiusOf } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { ThemedPress } from '@/pos/styles/order/ThemedPress';
import { squareInPlaceOfBar } from '@/pos/styles/order/tileMetrics';
import type { HueFill } from '@/pos/styles/order/types';
import { fs } from '@/pos/theme/readers';
import { Text } from '@/pos/ui/native';
import type { ThemedTileProps } from './tileProps';

function squareOf({ tile, labelIcons }: OrderStyleKit, compact: boolean) {
  const side = tile.addKind === 'square' ? Number(tile.add.width) - (compact ? 4 : 0) : squareInPlaceOfBar(tile.variant);
  return css(tile.add, ROW_CENTRED, { h: side, mt: 0 }, labelIcons ? { w: 'auto', px: 12 } : { w: side, px: 0 });
}

type Props = ThemedTileProps & { kind: 'square' | 'bar'; hue?: HueFill | null };

export function ThemedAddControl({ facts: { addButton, addIcon, addText, added, available, compact }, os, kind, hue }: Props) {
  const { tile } = os;
  const isBar = kind === 'bar';
  const hasLabel = isBar || os.labelIcons;
  const iconSize = isBar ? (tile.variant === 'large' ? 16 : 14) : compact ? 13 : tile.variant === 'swatch' ? 20 : 15;
  const [addStyle, restingColor] = !available
    ? [tile.addDisabled, tile.addDisabledFg]
    : added
      ? [css({ bg: tile.addedBg, borderColor: tile.addedBorder ?? tile.addedBg }), tile.addedFg]
      : [hue && fill(hue.well), hue?.fg ?? tile.addFg];
  return (
    <ThemedPress
      {...addButton}
      hard={os.hard && available}
      radius={radiusOf(tile.add)}
      outerStyle={isBar && { marginTop: 10, alignSelf: 'stretch' }}
      style={[isBar ? tile.add : squareOf(os, compact), addStyle]}
      pressedStyle={tile.addPressed}
    >
      {({ pressed }) => {
        const color = (pressed && available && tile.addPressedFg) || restingColor;
        return (
          <>
            {tile.addGradient && available && !added && <GradientFill {...tile.addGradient} radius={radiusOf(tile.add)} />}
            <View style={hasLabel && tile.addIconWrap}>
              <Icon name={addIcon} size={fs(os.theme, iconSize)} color={color} />
            </View>
            {hasLabel && <Text style={[tile.addText, { color }]}>{addText}</Text>}
          </>
        );
      }}
    </ThemedPress>
  );
}

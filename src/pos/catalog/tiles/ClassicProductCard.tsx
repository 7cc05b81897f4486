import { Pressable, View, type ViewStyle } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { onPrimary } from '@/lib/look/colour';
import { ADDED_GREEN } from '@/pos/styles/order/tones';
import { productCardMetrics } from '@/pos/theme/cardMetrics';
import { CLASSIC } from '@/pos/theme/themes';
import { Text } from '@/pos/ui/native';
import { PriceRuleBadge } from '../PriceRuleBadge';
import { classicCardStyles, GREYS } from './classicCardStyles';
import { TileName, TilePicture, tilePress } from './tileParts';
import { type ProductTileProps, type TileFacts, useTile } from './tileProps';

type PartProps = { facts: TileFacts; styles: ReturnType<typeof classicCardStyles>; primary: string; list: boolean };

export function ClassicProductCard(props: ProductTileProps) {
  const { viewMode, layout, cellWidth = 200, primaryColor = '#4945FF', secondaryColor = '#E9E8F9', theme = CLASSIC } = props;
  const facts = useTile(props);
  const { available, compact, mark } = facts;
  const styles = classicCardStyles(theme);
  const { radius, imageHeight, listImageSize, bodyPadding } = productCardMetrics(viewMode, layout, theme);
  const list = viewMode === 'list';
  const partProps = { facts, styles, list, primary: primaryColor };
  const card = ({ pressed }: { pressed: boolean }) => [
    styles.card,
    { borderRadius: radius },
    list && styles.listCard,
    !available && styles.soldOutCard,
    pressed && styles.cardPressed,
  ];
  const renderPill = (label: string, position?: ViewStyle) => (
    <View style={[styles.pill, position]}>
      <Text numberOfLines={1} style={styles.pillText}>
        {label}
      </Text>
    </View>
  );
  const category = (
    <View style={[styles.chip, { maxWidth: list ? '72%' : '78%' }]}>
      <Text numberOfLines={1} style={styles.chipText}>
        {facts.category}
      </Text>
    </View>
  );

  if (list) {
    const square = { width: listImageSize, height: listImageSize, borderRadius: Math.max(0, radius - 4) };
    return (
      <Pressable {...tilePress(facts)} style={card}>
        <TilePicture facts={facts} width={listImageSize} style={[styles.picture, square]}>
          {!available && renderPill('Sold Out')}
        </TilePicture>
        <View style={{ flex: 1 }}>
          <View style={styles.chips}>
            {category}
            {mark && renderPill(mark)}
          </View>
          <TileName facts={facts} style={layout === 'desktop' ? styles.desktopListName : styles.listName} />
          <SellerAndPrice {...partProps} />
        </View>
        <AddButton {...partProps} />
      </Pressable>
    );
  }
  const side = compact ? 28 : 32;
  return (
    <Pressable {...tilePress(facts)} style={card}>
      <TilePicture facts={facts} width={cellWidth} style={[styles.picture, { height: imageHeight }]}>
        {mark && renderPill(mark, styles.pinned)}
        {!available && renderPill('Sold Out', styles.across)}
      </TilePicture>
      <View style={{ padding: bodyPadding }}>
        <View style={styles.header}>
          {!compact && category}
          <View style={[styles.goTo, { width: side, height: side, backgroundColor: available ? secondaryColor : GREYS.fill }]}>
            <Icon name="arrow-up-right" size={side / 2} color={available ? primaryColor : GREYS.faint} />
          </View>
        </View>
        <TileName facts={facts} style={compact ? styles.compactName : styles.name} />
        <SellerAndPrice {...partProps} />
        <AddButton {...partProps} />
      </View>
    </Pressable>
  );
}

function SellerAndPrice({ facts: { seller, price, listPrice, display, compact }, styles, primary, list }: PartProps) {
  return (
    <>
      {!!seller && (
        <Text numberOfLines={1} style={styles.seller}>
          {seller}
        </Text>
      )}
      <View style={styles.prices}>
        <Text style={[compact ? styles.compactPrice : styles.price, !!listPrice && { color: primary }]}>{price}</Text>
        {!!listPrice && !compact && !list && display.percentOff > 0 && (
          <Text style={styles.percent}>{`-${display.percentOff}%`}</Text>
        )}
        {!!listPrice && !compact && <Text style={styles.strike}>{listPrice}</Text>}
      </View>
      <PriceRuleBadge priceRule={display.priceRule} isMarkup={display.isMarkup} size={compact ? 'xs' : 'sm'} />
    </>
  );
}

function AddButton({ facts: { addButton, addIcon, addText, added, available, compact }, styles, primary, list }: PartProps) {
  const backgroundColor = !available ? GREYS.off : added ? ADDED_GREEN : primary;
  const color = available ? onPrimary(backgroundColor) : GREYS.faint;
  return (
    <Pressable
      {...addButton}
      style={({ pressed }) => [
        list ? styles.listAdd : styles.add,
        compact && styles.compactAdd,
        { backgroundColor },
        pressed && styles.addPressed,
      ]}
    >
      <Icon name={addIcon} size={list ? 20 : 16} color={color} />
      {!list && !compact && <Text style={[styles.addText, { color }]}>{addText}</Text>}
    </Pressable>
  );
}

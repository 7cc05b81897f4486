/*
 * Draws the choice of business as one radio group: a card for each preset and an "other" card that
 * opens a row of shop-type chips. The picker keeps no state of its own. It works out the selected
 * card from `value` and answers each tap by passing a new choice to `onChange`, so the parent must
 * feed that choice back for the selection to move. A choice made here carries either a `presetKey`
 * or a `shopType`, and the missing `presetKey` is what marks it as "other".
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { usePick, useT } from '@/core/i18n/translate';
import { type BusinessChoice, type BusinessPreset, presetIcon, SIGNUP_SHOP_TYPES } from '@/core/shop/signupPresets';
import { Chip } from '@/kit/Chip';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import '@/texts/auth/presets';
import { BentoCell, BentoGrid } from '@/ui/bento/BentoTile';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { signupModuleName } from './businessPresets';

/**
 * A `value` of null means that nothing has been chosen yet. A non-empty `error` turns the heading
 * red and is also written below the cards.
 */
type Props = {
  presets: BusinessPreset[];
  loading: boolean;
  value: BusinessChoice | null;
  onChange: (choice: BusinessChoice) => void;
  error?: string | null;
};

/** Asks for the kind of business of a new shop: a preset or only a shop type. */
export function BusinessPicker({ presets, loading, value, onChange, error }: Props) {
  const t = useT();
  const pick = usePick();
  const locale = useLocale();
  const { color } = useUi();
  // Loading is tested before the length, so that a list that is still empty while loading shows
  // the skeleton and not a blank space.
  if (loading) return <PickerSkeleton />;
  if (presets.length === 0) return null;

  // Null gives false, and so does `{ presetKey: 'gym' }`. `{ shopType: undefined }` gives true:
  // the user has tapped "other" but has not picked a type, so the chips appear with none active.
  // Tapping "other" again passes the current `shopType` back, so a type already picked is not
  // lost.
  const isOther = !!value && !value.presetKey;
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t('m1.preset.title')} style={styles.picker}>
      <View style={styles.heading}>
        <Txt v="smallBold" color={error ? color.danger : undefined}>
          {t('m1.preset.title')}
        </Txt>
        <Txt v="small">{t('m1.preset.hint')}</Txt>
      </View>
      <BentoGrid>
        {presets.map(({ key, icon, name, modules }) => (
          <BentoCell key={key}>
            <ChoiceCard
              icon={presetIcon(icon)}
              title={pick(name) || name.id}
              caption={
                modules.length > 0 &&
                t('m1.preset.includes', { list: modules.map((module) => signupModuleName(module, locale)).join(', ') })
              }
              selected={value?.presetKey === key}
              onPress={() => onChange({ presetKey: key })}
            />
          </BentoCell>
        ))}
        <BentoCell>
          <ChoiceCard
            icon="more-horizontal"
            title={t('m1.preset.other')}
            caption={t('m1.preset.otherHint')}
            selected={isOther}
            onPress={() => onChange({ shopType: isOther ? value.shopType : undefined })}
          />
        </BentoCell>
      </BentoGrid>
      {isOther && (
        <View style={styles.types}>
          <Txt v="smallBold">{t('m1.preset.shopTypeTitle')}</Txt>
          <View style={styles.chips}>
            {SIGNUP_SHOP_TYPES.map((type) => (
              <Chip
                key={type}
                label={t(`m1.shopType.${type}`)}
                active={value.shopType === type}
                onPress={() => onChange({ shopType: type })}
              />
            ))}
          </View>
        </View>
      )}
      {!!error && (
        <Txt v="small" color={color.danger} accessibilityLiveRegion="polite">
          {error}
        </Txt>
      )}
    </View>
  );
}

type CardProps = { icon: string; title: string; caption?: string | false; selected: boolean; onPress: () => void };

/**
 * The spoken label starts with the title and adds the caption, as in "Gym, ...", and it is not
 * cut, while the drawn title stops at two lines and the caption at three. A caption of `false` or
 * an empty string leaves the title alone in both places.
 */
export function ChoiceCard({ icon, title, caption, selected, onPress }: CardProps) {
  const { color, radius } = useUi();
  return (
    <Tap
      onPress={onPress}
      accessibilityRole="radio"
      accessibilityState={{ selected, checked: selected }}
      accessibilityLabel={caption ? `${title}, ${caption}` : title}
      style={[
        styles.card,
        { borderRadius: radius.tile },
        selected
          ? { backgroundColor: color.primarySoft, borderColor: color.primary }
          : { backgroundColor: color.surface, borderColor: color.line },
      ]}
    >
      <Icon name={icon} size={20} color={selected ? color.accent : color.muted} />
      <Txt v="bodyBold" numberOfLines={2}>
        {title}
      </Txt>
      {!!caption && (
        <Txt v="tiny" numberOfLines={3}>
          {caption}
        </Txt>
      )}
    </Tap>
  );
}

/**
 * The placeholder cards are 80 high, the same as `minHeight` of the real card, which keeps the
 * page from jumping much when the presets arrive.
 */
const PickerSkeleton = () => (
  <View style={styles.picker}>
    <Skeleton width="55%" height={14} />
    <BentoGrid>
      {[1, 2, 3, 4].map((card) => (
        <BentoCell key={card}>
          <Skeleton height={80} radius={18} />
        </BentoCell>
      ))}
    </BentoGrid>
  </View>
);

/**
 * A card has its border in both states and only the colours change, so selecting one does not move
 * its content.
 */
const styles = StyleSheet.create({
  picker: { gap: 12 },
  heading: { gap: 2 },
  card: { flexGrow: 1, gap: 4, minHeight: 80, padding: 14, borderWidth: 1.5 },
  types: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});

import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { INDONESIA_TIMEZONES, isIndonesiaTimezone, nowInTimezone, OTHER_TIMEZONES, timezoneLabel } from '@/core/shop/timeZones';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { CrudFormSection } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/settings/shopProfile';
import { controlsOf, type SectionProps } from './formParts';

export const TimezoneSection = (props: SectionProps) => (
  <CrudFormSection
    title={t(props.locale, 'shopProfile.timezone.title')}
    description={t(props.locale, 'shopProfile.timezone.hint')}
  >
    <TimezonePicker {...controlsOf(props).pick('timezone')} locale={props.locale} />
    <FieldError message={props.errors.timezone} />
  </CrudFormSection>
);

type Props = { locale: AppLocale; value: string; onChange: (zone: string) => void };

export function TimezonePicker({ locale, value, onChange }: Props) {
  const { color, radius } = useUi();
  const otherZone = isIndonesiaTimezone(value) ? '' : value;
  const zones = otherZone && !OTHER_TIMEZONES.includes(otherZone) ? [otherZone, ...OTHER_TIMEZONES] : OTHER_TIMEZONES;
  const clock = useMemo(() => {
    const time = nowInTimezone(value);
    return time ? t(locale, 'shopProfile.timezone.now', { time, zone: value }) : value;
  }, [value, locale]);

  return (
    <>
      <View accessibilityRole="radiogroup" style={styles.cards}>
        {INDONESIA_TIMEZONES.map(({ value: zone, abbr, offset }) => {
          const selected = zone === value;
          const cardStyle = selected
            ? { backgroundColor: color.primarySoft, borderColor: color.accent }
            : { backgroundColor: color.subtle };
          return (
            <Tap
              key={zone}
              accessibilityRole="radio"
              accessibilityLabel={`${abbr} ${zone}`}
              accessibilityState={{ checked: selected }}
              onPress={() => onChange(zone)}
              style={[styles.card, { borderRadius: radius.tile }, cardStyle]}
            >
              <View style={styles.line}>
                <Txt v="bodyBold" color={selected ? color.accent : undefined} style={styles.grow}>
                  {abbr}
                </Txt>
                {selected && <Icon name="check-circle" size={15} color={color.accent} />}
              </View>
              <Txt v="smallBold">{zone.split('/')[1]}</Txt>
              <Txt v="tiny">{offset}</Txt>
            </Tap>
          );
        })}
      </View>
      <CrudSelectField
        searchable
        label={t(locale, 'shopProfile.timezone.other')}
        placeholder={t(locale, 'shopProfile.timezone.otherPlaceholder')}
        value={otherZone}
        options={zones.map((zone) => ({ value: zone, label: timezoneLabel(zone) }))}
        onChange={onChange}
      />
      <View style={styles.line}>
        <Icon name="clock" size={14} color={color.muted} />
        <Txt v="small" style={styles.grow}>
          {clock}
        </Txt>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', gap: 8 },
  card: { flex: 1, padding: 10, gap: 2, borderWidth: 1.5, borderColor: 'transparent' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grow: { flex: 1 },
});

import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import '@/texts/webhooks';
import type { WebhookMeta } from './api';
import { ALL_EVENTS, groupEvents, pressEvent } from './endpointRules';

type Props = { meta?: WebhookMeta; value: string[]; onChange: (events: string[]) => void };

export function EventPicker({ meta, value, onChange }: Props) {
  const t = useT();
  const box = (type: string) => ({
    checked: value.includes(ALL_EVENTS) || value.includes(type),
    onPress: () => onChange(pressEvent(value, type)),
  });
  return (
    <View>
      <CheckRow {...box(ALL_EVENTS)} label={t('webhooks.allEvents')} hint={t('webhooks.allEventsHint')} />
      {groupEvents(meta).map(([group, events]) => (
        <Fragment key={group}>
          <Txt v="label" style={styles.group}>
            {group}
          </Txt>
          {events.map(({ type, description }) => (
            <CheckRow key={type} {...box(type)} label={type} hint={description} />
          ))}
        </Fragment>
      ))}
    </View>
  );
}

function CheckRow({
  label,
  hint,
  checked,
  onPress,
}: {
  label: string;
  hint?: string | null;
  checked: boolean;
  onPress: () => void;
}) {
  const { color } = useUi();
  return (
    <Tap
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      onPress={onPress}
      style={styles.row}
    >
      <Icon name={checked ? 'check-square' : 'square'} size={20} color={checked ? color.accent : color.muted} />
      <View style={styles.words}>
        <Txt v="bodyBold">{label}</Txt>
        {!!hint && <Txt v="small">{hint}</Txt>}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  group: { marginTop: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 4 },
  words: { flex: 1 },
});

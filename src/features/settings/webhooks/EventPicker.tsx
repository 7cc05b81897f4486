/*
 * Lets the user choose which events an endpoint receives, as one row for all events and further
 * rows by group. The parent holds the chosen list; a press sends it a new list worked out by
 * pressEvent.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CheckRow } from '@/ui/fields/CheckRow';
import '@/texts/settings/webhooks';
import { ALL_EVENTS, type WebhookMeta } from './api';
import { groupEvents, pressEvent } from './endpointRules';

type Props = { meta?: WebhookMeta; value: string[]; onChange: (events: string[]) => void };

export function EventPicker({ meta, value, onChange }: Props) {
  const t = useT();
  // With ALL_EVENTS in `value`, each row looks checked even if its own type is not in the list.
  const rowProps = (type: string) => ({
    checked: value.includes(ALL_EVENTS) || value.includes(type),
    // pressEvent gets the stored list, not the checks as drawn.
    onPress: () => onChange(pressEvent(value, type)),
  });
  return (
    <View>
      <CheckRow {...rowProps(ALL_EVENTS)} label={t('webhooks.allEvents')} hint={t('webhooks.allEventsHint')} />
      {groupEvents(meta).map(([group, events]) => (
        <Fragment key={group}>
          <Txt v="label" style={styles.group}>
            {group}
          </Txt>
          {events.map(({ type, description }) => (
            <CheckRow key={type} {...rowProps(type)} label={type} hint={description} />
          ))}
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ group: { marginTop: 10 } });

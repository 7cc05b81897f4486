/*
 * Draws one log entry as a row that can unfold its list of changes. The parent decides through
 * `expanded` whether the row is open, and the row just reports the press. Without any change
 * lines, the row cannot be pressed and shows no toggle. The panel at the bottom outlives
 * `expanded` for the length of its fade.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Motion } from '@/core/theme/tokens';
import { Avatar } from '@/kit/Badges';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { formatWib } from '@/lib/time/dates';
import { nativeDriver } from '@/platform/views/nativeDriver';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ThemedText } from '@/ui/primitives/Themed';
import '@/texts/settings/activityLog';
import { actionTone, titleForm } from './actionTone';
import type { AuditLogEntry } from './api';
import { describeChanges } from './describeChanges';

type Props = { entry: AuditLogEntry; first: boolean; expanded: boolean; onPress: () => void };

export function EntryRow({ entry, first, expanded, onPress }: Props) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { summary, actor_role, action, resource, resource_id } = entry;
  // An empty name counts as missing too, and the entry is then credited to the system.
  const actor = entry.actor_name || t('activityLog.system');
  // "product_variant" with id 7 becomes "Product Variant #7". Without an id the number sign is
  // left out, but an id of 0 is kept, because it is tested as text. Without a resource the value
  // is falsy and drops out of the joined line below.
  const record = resource && titleForm(resource) + (String(resource_id ?? '') && ` #${resource_id}`);
  const lines = describeChanges(entry.changes);

  // The role is tested before `titleForm`, which would turn a missing role into "-" and put that
  // into the line.
  return (
    <Tap
      onPress={onPress}
      disabled={lines.length === 0}
      accessibilityState={{ expanded }}
      style={[styles.row, !first && [styles.divided, { borderTopColor: color.divider }]]}
    >
      <Avatar text={initialsOf(actor, 1) || '?'} size={40} color={color.primarySoft} textColor={color.accent} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Txt v="bodyBold" style={styles.title}>
            {summary || titleForm(action)}
          </Txt>
          <View style={styles.chip}>
            <StatusChip label={titleForm(action)} tone={actionTone(action)} />
          </View>
        </View>
        <Txt v="small">{[actor, actor_role && titleForm(actor_role), record].filter(Boolean).join(' • ')}</Txt>
        <View style={styles.foot}>
          <Txt v="tiny">{formatWib(entry.created_at, locale)}</Txt>
          {lines.length > 0 && (
            <View style={styles.toggle}>
              <Txt v="tiny" color={color.accent}>
                {t(expanded ? 'activityLog.hideChanges' : 'activityLog.showChanges', { count: lines.length })}
              </Txt>
              <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={14} color={color.accent} />
            </View>
          )}
        </View>
        <Panel open={expanded}>
          {lines.map((line, i) => (
            <ThemedText type="code" key={i}>
              {line}
            </ThemedText>
          ))}
        </Panel>
      </View>
    </Tap>
  );
}

/** A panel that fades in when it opens, and fades out before it is removed. */
function Panel({ open, children }: { open: boolean; children: ReactNode }) {
  const { color, radius } = useUi();
  const reduceMotion = useReducedMotion();
  // The initial function creates one animated value for the lifetime of the panel. It starts at 0,
  // so a panel that is open from the start fades in as well.
  const [opacity] = useState(() => new Animated.Value(0));
  // Follows `open` at once when the panel opens, but turns false only when the fade-out has
  // finished.
  const [isMounted, setMounted] = useState(open);
  // Setting state during the render makes React render again straight away, so the content is
  // present before the effect starts the fade. The condition keeps this from looping.
  if (open && !isMounted) setMounted(true);

  useEffect(() => {
    if (!isMounted) return;
    // Reduced motion uses a duration of 0 instead of skipping the animation, because the callback
    // below is what removes a closed panel.
    const fade = Animated.timing(opacity, {
      toValue: Number(open),
      duration: reduceMotion ? 0 : Motion.fast,
      useNativeDriver: nativeDriver,
    });
    // A stopped fade reports `finished` as false. If the user opens the panel again during the
    // fade-out, the old callback therefore does not remove it.
    fade.start(({ finished }) => finished && setMounted(open));
    // The next fade goes on from the opacity at which this one stopped.
    return () => fade.stop();
  }, [open, isMounted, reduceMotion, opacity]);

  if (!isMounted) return null;
  return (
    <Animated.View style={[styles.panel, { opacity, backgroundColor: color.subtle, borderRadius: radius.inner }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 14 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  title: { flex: 1 },
  chip: { maxWidth: '45%' },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  panel: { gap: 4, marginTop: 4, padding: 10 },
});

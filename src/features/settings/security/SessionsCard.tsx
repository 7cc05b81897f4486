/*
 * Lists the places where the account is signed in, with a button for each session and one for all
 * the others. The card only displays and asks: a press goes to `signOut.askOne` or
 * `signOut.askOthers`, and the sheets for that are drawn by the page. A sign-in that the list does
 * not contain is mentioned in a line of its own.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/common';
import '@/texts/settings/security';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { SecurityOverview } from './api';
import type { useSessionSignOut } from './useSessionSignOut';

type Props = { overview: SecurityOverview; signOut: ReturnType<typeof useSessionSignOut> };

export function SessionsCard({ overview, signOut }: Props) {
  const t = useT();
  const timeOf = useShopTime();
  // A missing or null list is treated as empty.
  const sessions = overview.sessions ?? [];
  // The last button needs something to sign out. One session and no legacy sign-in disables it,
  // but one session with a legacy sign-in keeps it enabled.
  return (
    <SectionCard title={t('security.sessions.title')} subtitle={t('security.sessions.subtitle')}>
      {!!overview.legacy_session && <Txt v="small">{t('security.sessions.legacy')}</Txt>}
      <View style={styles.list}>
        {sessions.map((session) => {
          // `||` also replaces an empty device name, which `??` would let through.
          const device = session.device || t('security.sessions.unknownDevice');
          const action = t(session.current ? 'common.logout' : 'security.sessions.signOut');
          // The device name is part of the accessibility label, because otherwise the buttons of
          // several sessions would sound the same. `isEndingOne` is shared, so while one session
          // is being ended the buttons of all rows are disabled.
          return (
            <Inset key={session.id} style={styles.session}>
              <View style={styles.row}>
                <Txt v="bodyBold" numberOfLines={1} style={styles.device}>
                  {device}
                </Txt>
                <Button
                  size="sm"
                  variant="surface"
                  label={action}
                  accessibilityLabel={`${action}: ${device}`}
                  disabled={signOut.isEndingOne}
                  onPress={() => signOut.askOne(session)}
                />
              </View>
              {!!(session.current || session.two_factor_verified) && (
                <View style={styles.row}>
                  {!!session.current && <StatusChip label={t('security.sessions.thisDevice')} tone="lavender" />}
                  {!!session.two_factor_verified && <StatusChip label="2FA" tone="success" />}
                </View>
              )}
              <Txt v="small">
                {t('security.sessions.line', { ip: session.ip_prefix || '-', when: timeOf(session.last_seen_at) })}
              </Txt>
            </Inset>
          );
        })}
      </View>
      <Button
        block
        variant="soft"
        label={t('security.sessions.signOutOthers')}
        disabled={signOut.isEndingOthers || (sessions.length <= 1 && !overview.legacy_session)}
        onPress={signOut.askOthers}
      />
    </SectionCard>
  );
}

/**
 * `device` takes the space that the button leaves, so a long name is cut to one line and does not
 * push the button out.
 */
const styles = StyleSheet.create({
  list: { gap: 8 },
  session: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  device: { flex: 1 },
});

import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { Notice } from '@/ui/tiles/Notice';
import { useToast } from '@/ui/toast/ToastProvider';
import { useDeleteDomainMutation, useRefreshSslMutation, useSetPrimaryDomainMutation, useVerifyDomainMutation } from './api';
import { DnsSteps } from './DnsSteps';
import { type CustomDomain, isLive, isRecentlyLive, statusLine } from './domainState';

/** Returns the props of a button that runs one request at a time. A failure is shown in a toast. */
function useRequestButton(request: () => Promise<unknown>, fallback: string) {
  const toast = useToast();
  const { busy, run } = useOneAtATime();
  return { disabled: busy, onPress: () => run(request).catch((error) => toast.error(failureText(error, fallback))) };
}

export function DomainCard({ domain, now }: { domain: CustomDomain; now: number }) {
  const { color } = useUi();
  const toast = useToast();
  const verify = useVerifyDomainMutation();
  const refreshSsl = useRefreshSslMutation();
  const setPrimary = useSetPrimaryDomainMutation();
  const deletion = useCrudDelete(useDeleteDomainMutation());
  const { id, domain: name, ssl_status } = domain;
  const { dot, label } = statusLine(domain);
  const isVerified = domain.status === 'active';
  const isPrimary = isOn(domain.is_primary);

  async function handleVerify() {
    const { dns_ok, txt_ok } = await verify(id);
    if (dns_ok) toast.success('Domain connected! Issuing your SSL certificate…');
    else if (txt_ok) toast.info('Ownership verified. Now point your domain to us (CNAME or A record).');
    else toast.error("We couldn't find your TXT record yet. Add it, let DNS propagate, then check again.");
  }
  const verifyProps = useRequestButton(handleVerify, 'Verification failed');
  const checkProps = useRequestButton(() => refreshSsl(id), 'Unable to check the SSL status');
  const primaryProps = useRequestButton(() => setPrimary(id), 'Unable to set the primary domain');
  const checkButton = (label: string) => (
    <Button {...checkProps} size="sm" variant="surface" label={checkProps.disabled ? 'Checking…' : label} style={styles.start} />
  );

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Txt v="heading" numberOfLines={2}>
          {name}
        </Txt>
        <View style={styles.row}>
          <View style={[styles.dot, { backgroundColor: color[dot] }]} />
          <Txt v="small">{joinWithDots(label, isPrimary && 'primary')}</Txt>
        </View>
        {isLive(domain) && (
          <Tap accessibilityRole="link" hitSlop={12} onPress={() => openLink(`https://${name}`)} style={styles.start}>
            <Txt v="bodyBold" color={color.accent}>{`Visit ${name} ↗`}</Txt>
          </Tap>
        )}
      </View>
      {!isLive(domain) && <DnsSteps domain={domain} />}
      {isVerified && ssl_status === 'issuing' && (
        <Notice tone="warning">
          <Txt v="small">{`Ownership verified. SSL activates automatically once ${name} points to us — usually within a minute. Make sure the CNAME/A record above is in place, then check again.`}</Txt>
          {checkButton('Check SSL status')}
        </Notice>
      )}
      {isVerified && ssl_status === 'error' && (
        <Notice tone="danger">
          <Txt v="small">{`We couldn’t secure ${name}. Make sure it still points to us with the CNAME (or A) record, then check again.`}</Txt>
          {checkButton('Check again')}
        </Notice>
      )}
      {isRecentlyLive(domain, now) && (
        <Notice tone="success">
          <Txt v="small">{`Your domain is live. It can take a minute or two to finish propagating — if ${name} still shows an old page, refresh it in a moment.`}</Txt>
        </Notice>
      )}
      <View style={styles.row}>
        {!isVerified && <Button {...verifyProps} size="sm" label={verifyProps.disabled ? 'Checking…' : 'Verify'} />}
        {isVerified && !isPrimary && <Button {...primaryProps} size="sm" variant="soft" label="Set primary" />}
        <Button size="sm" variant="ghost" label="Remove" onPress={() => deletion.ask(id)} style={styles.end} />
      </View>
      <CrudDeleteConfirm {...deletion.confirm} itemLabel={name} />
    </Card>
  );
}

export const DomainCardSkeleton = () => (
  <Card style={styles.card}>
    <Skeleton width="60%" height={20} />
    <View style={styles.row}>
      <Skeleton width={8} height={8} />
      <Skeleton width={120} height={12} />
    </View>
    <Skeleton width="80%" height={12} />
    <Skeleton height={64} />
    <Skeleton height={64} />
    <View style={styles.row}>
      <Skeleton width={88} height={36} radius={18} />
      <Skeleton width={88} height={36} radius={18} />
    </View>
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 14 },
  head: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  start: { alignSelf: 'flex-start', marginTop: 4 },
  // Without this margin, "Remove" would move under the finger when "Set primary" disappears.
  end: { marginLeft: 'auto' },
});

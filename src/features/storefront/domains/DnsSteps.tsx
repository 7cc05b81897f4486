import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { useFill } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { ThemedText } from '@/ui/primitives/Themed';
import { Notice } from '@/ui/tiles/Notice';
import type { CustomDomain, DnsRecord } from './domainState';

export function DnsSteps({ domain: { dns, status } }: { domain: CustomDomain }) {
  if (!dns) return null;
  return (
    <View style={styles.steps}>
      {status === 'active' && (
        <Notice>
          <Txt v="small">
            Ownership verified ✓ — now make sure your domain points to us (step 1). SSL activates automatically within a minute of
            it reaching us.
          </Txt>
        </Notice>
      )}
      <Txt v="bodyBold">1. Point your domain (add ONE):</Txt>
      <Txt v="small">Subdomain (e.g. shop.example.com) — use this CNAME:</Txt>
      {dns.cname && <DnsRow label="CNAME" {...dns.cname} />}
      {dns.a && (
        <>
          <Txt v="small">Root domain (e.g. example.com) — can’t use a CNAME, use this A record:</Txt>
          <DnsRow label="A" {...dns.a} />
        </>
      )}
      <Txt v="bodyBold">2. Verify ownership (TXT):</Txt>
      {dns.txt && <DnsRow label="TXT" {...dns.txt} />}
      <Txt v="bodyBold">3. Then tap Verify. SSL is issued automatically once your domain points to us.</Txt>
    </View>
  );
}

function DnsRow({ label, host, value }: DnsRecord & { label: string }) {
  const { radius } = useUi();
  const fill = useFill();
  return (
    <View style={styles.record}>
      <Txt v="smallBold">{label}</Txt>
      <View style={[styles.box, { backgroundColor: fill, borderRadius: radius.inner }]}>
        <ThemedText type="code" selectable style={styles.code}>
          {host}
        </ThemedText>
        {/* The arrow is a separate text, so that it is not copied with the value. */}
        <View style={styles.value}>
          <ThemedText type="code" style={styles.code}>
            {'→ '}
          </ThemedText>
          <ThemedText type="code" selectable style={[styles.code, styles.grow]}>
            {value}
          </ThemedText>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 8 },
  record: { gap: 4 },
  box: { padding: 12, gap: 2 },
  value: { flexDirection: 'row' },
  code: { fontSize: 13, lineHeight: 20 },
  grow: { flex: 1 },
});

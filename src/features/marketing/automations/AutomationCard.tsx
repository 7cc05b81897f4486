import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import { useOneTap } from '@/ui/crud/useOneTap';
import { CrudTextField } from '@/ui/fields/CrudField';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import { Wrap } from '@/ui/Wrap';
import { fetchAutomationNow, useUpdateMarketingAutomationMutation } from '../api';
import { Action, Note } from '../pieces';
import type { AutomationConfig, AutomationPayload, MarketingAutomation } from '../records';
import { readList, titleOf } from './settings';

/** What was typed since the card was last saved. It lies over the stored record, so no reload of the list takes it away. */
type Edits = { template?: string; config?: AutomationConfig; listTexts?: Record<string, string> };

type Props = {
  automation: MarketingAutomation;
  /** Tells where the switch stands while its write runs, and nothing once that is over. */
  onSwitching: (enabled: boolean | undefined) => void;
};

export function AutomationCard({ automation, onSwitching }: Props) {
  const locale = useLocale();
  const { color } = useUi();
  const update = useUpdateMarketingAutomationMutation();
  const { run, busy } = useOneTap();
  const [edits, setEdits] = useState<Edits>({});

  const { key, label, enabled, vars, stats } = automation;
  const title = label || titleOf(key);
  const template = edits.template ?? automation.template ?? '';
  const config = { ...automation.config, ...edits.config };
  const [sent, failed] = [num(stats?.sent), num(stats?.failed)];

  const write = (payload: AutomationPayload, fallback: string) =>
    update({ key, payload }).catch((error) => Promise.reject(new Error(r18ErrorMessage(error, locale, fallback))));

  function toggleEnabled(on: boolean) {
    const toggle = () => {
      onSwitching(on);
      return write({ enabled: on }, 'Unable to update automation').finally(() => onSwitching(undefined));
    };
    run('switch', toggle, `${label || key} ${on ? 'enabled' : 'disabled'}`);
  }

  /** A save carries the switch too, and must not turn on what was turned off on another phone. */
  async function writeEdits() {
    const now = await fetchAutomationNow(key);
    const payload = {
      enabled: busy.includes('switch') ? enabled : isOn(now.enabled),
      template: edits.template ?? now.template ?? '',
      config: { ...now.config, ...edits.config },
    };
    await write(payload, 'Unable to save automation');
  }

  async function saveCard() {
    const saved = await run('save', writeEdits, 'Automation saved');
    // What was typed while it was on its way is not saved yet.
    if (saved) setEdits((current) => (current === edits ? {} : current));
  }

  const setTemplate = (text: string) => setEdits({ ...edits, template: text });
  const setSetting = (name: string, text: string) =>
    setEdits({
      ...edits,
      config: { ...edits.config, [name]: Array.isArray(config[name]) ? readList(text) : num(text) },
      listTexts: { ...edits.listTexts, [name]: text },
    });

  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <IconWell icon="message-circle" tone="primary" />
        <View style={styles.grow}>
          <Txt v="bodyBold">{title}</Txt>
          <Note>{automation.description}</Note>
        </View>
        <RowSwitch label={title} value={enabled} disabled={busy.includes('switch')} onValueChange={toggleEnabled} />
      </View>
      <CrudTextField label="Message Template" value={template} onChangeText={setTemplate} style={styles.template} multiline />
      {!!vars?.length && (
        <Wrap>
          <Txt v="small">Variables:</Txt>
          {vars.map((name) => (
            <Action key={name} label={`{${name}}`} onPress={() => setTemplate(`${template}{${name}}`)} />
          ))}
        </Wrap>
      )}
      {Object.entries(config).map(([name, value]) => (
        <CrudTextField
          key={name}
          label={titleOf(name)}
          keyboardType="numeric"
          value={Array.isArray(value) ? (edits.listTexts?.[name] ?? value.join(', ')) : String(value ?? '')}
          onChangeText={(text) => setSetting(name, text)}
        />
      ))}
      {(sent > 0 || failed > 0) && (
        <View>
          <Txt v="small">{`Last 30 days: ${sent} delivered · ${failed} failed`}</Txt>
          {!!stats?.last_error && <Txt v="small" color={color.danger}>{`Last error: ${stats.last_error}`}</Txt>}
        </View>
      )}
      <View style={[styles.line, styles.foot]}>
        <StatusChip label={enabled ? 'Active' : 'Disabled'} tone={enabled ? 'success' : 'neutral'} />
        <Button
          size="sm"
          label={busy.includes('save') ? 'Saving…' : 'Save'}
          accessibilityLabel={`Save: ${title}`}
          loading={busy.includes('save')}
          onPress={saveCard}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  template: { minHeight: 110 },
  foot: { justifyContent: 'space-between' },
});

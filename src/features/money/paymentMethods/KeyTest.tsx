import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { failureText } from '@/ui/crud/useCrudSubmit';
import '@/texts/money/paymentMethods';
import { type GatewayProvider, useTestGatewayMutation } from './api';
import { type GatewayTestResult, reportTest } from './gatewayForms';

/** What the gateway does not judge. */
const BESIDE_KEYS = ['account_label', 'is_default'];

/** Has the gateway judge the keys as they are typed. It lives inside its sheet, so a late answer shows in no other. */
export function KeyTest({ provider, body }: { provider: GatewayProvider; body: object }) {
  const t = useT();
  const { color } = useUi();
  const testKeys = useTestGatewayMutation(provider);
  const { run, busy: running } = useOneAtATime();
  const [last, setLast] = useState<GatewayTestResult & { tested: string }>();
  // A verdict holds for the keys that it was given, not for what is typed over them.
  const tested = JSON.stringify(body, (name, value) => (BESIDE_KEYS.includes(name) ? undefined : value));
  const result = last?.tested === tested ? last : undefined;
  const setResult = (verdict: GatewayTestResult) => setLast({ ...verdict, tested });

  async function test() {
    try {
      const words = { valid: t(`paymentMethods.feedback.${provider}Validated`), invalid: t('paymentMethods.keysInvalid') };
      setResult(reportTest(await testKeys(body), words));
    } catch (error) {
      setResult({ ok: false, message: failureText(error, t(`paymentMethods.feedback.${provider}ValidateError`)) });
    }
  }

  const ink = result?.ok ? color.success : color.danger;
  return (
    <>
      <Button
        variant="surface"
        block
        label={t(running ? 'paymentMethods.testing' : `paymentMethods.${provider}.testKeys`)}
        disabled={running}
        onPress={() => run(test)}
      />
      {/* Its room is kept: at the very end of the form, the answer would else come out of sight. */}
      <View style={styles.room}>
        {result && (
          <View accessible accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.result}>
            <Icon name={result.ok ? 'check-circle' : 'alert-circle'} size={18} color={ink} />
            <Txt v="smallBold" color={ink} style={styles.message}>
              {result.message}
            </Txt>
          </View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  room: { minHeight: 34 },
  result: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  message: { flex: 1 },
});

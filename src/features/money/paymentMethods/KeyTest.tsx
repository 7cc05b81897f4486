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

/** Fields that the gateway does not check. */
const UNCHECKED_FIELDS = ['account_label', 'is_default'];

export function KeyTest({ provider, body }: { provider: GatewayProvider; body: object }) {
  const t = useT();
  const { color } = useUi();
  const testKeys = useTestGatewayMutation(provider);
  const { run, busy: running } = useOneAtATime();
  const [lastResult, setLastResult] = useState<GatewayTestResult & { testedKeys: string }>();
  // Hide the result if the user changes the keys, because the gateway has not checked the new keys.
  const testedKeys = JSON.stringify(body, (name, value) => (UNCHECKED_FIELDS.includes(name) ? undefined : value));
  const result = lastResult?.testedKeys === testedKeys ? lastResult : undefined;
  const setResult = (newResult: GatewayTestResult) => setLastResult({ ...newResult, testedKeys });

  async function runTest() {
    try {
      const texts = { valid: t(`paymentMethods.feedback.${provider}Validated`), invalid: t('paymentMethods.keysInvalid') };
      setResult(reportTest(await testKeys(body), texts));
    } catch (error) {
      setResult({ ok: false, message: failureText(error, t(`paymentMethods.feedback.${provider}ValidateError`)) });
    }
  }

  const resultColor = result?.ok ? color.success : color.danger;
  return (
    <>
      <Button
        variant="surface"
        block
        label={t(running ? 'paymentMethods.testing' : `paymentMethods.${provider}.testKeys`)}
        disabled={running}
        onPress={() => run(runTest)}
      />
      {/* Reserve the space for the result. Otherwise, the result could appear below the visible part of the form. */}
      <View style={styles.room}>
        {result && (
          <View accessible accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.result}>
            <Icon name={result.ok ? 'check-circle' : 'alert-circle'} size={18} color={resultColor} />
            <Txt v="smallBold" color={resultColor} style={styles.message}>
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

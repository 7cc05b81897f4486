/*
 * Leads the user through switching on the second factor, one modal for each step. `flow.stage`
 * decides which modal is drawn: 'codes' and 'verify' have their own branches, and the last return
 * serves both the QR step and the closed sheet. The sheet holds no state itself, so typed text and
 * the saved mark live in the stage and are changed through `setStage`. Requests and their errors
 * come from the same flow object.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { QrCode } from '@/kit/QrCode';
import { Txt } from '@/kit/Txt';
import { buildCsv } from '@/lib/text/csv';
import { typedDigits } from '@/lib/text/typing';
import { openLink } from '@/platform/apps/openLink';
import { copyText } from '@/platform/files/share';
import { exportCsv } from '@/platform/files/shareFile';
import { CrudModal } from '@/ui/crud/CrudModal';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { CheckRow } from '@/ui/fields/CheckRow';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ThemedText } from '@/ui/primitives/Themed';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/settings/security';
import type { TwoFactorEnrollment } from './api';
import { RECOVERY_FILE } from './recoveryFile';
import type { TwoFactorFlow } from './useTwoFactor';

/** Sets up two-step sign-in: shows the QR code, checks a code from the authenticator app, and shows the recovery codes. */
export function EnrollmentSheet({ flow }: { flow: TwoFactorFlow }) {
  const t = useT();
  const toast = useToast();
  const { stage, setStage } = flow;
  // `open` is derived from `stage`, so clearing the stage is what closes the sheet. It also drops
  // the code or recovery codes that the stage holds.
  const close = () => setStage(undefined);
  // Each modal spreads these props first, so props written after the spread win. The codes step
  // relies on this to replace `cancelLabel` and `onClose`.
  const sheet = { open: !!stage, errorMessage: flow.error, cancelLabel: t('common.cancel'), onClose: close };

  if (stage?.step === 'codes') {
    // Puts one code on each line of the clipboard. Only the result 'failed' shows an error, and a
    // successful copy adds no message here. The same function serves the copy button and the
    // modal's own close action.
    const copyCodes = async () => {
      if ((await copyText(stage.codes.join('\n'))) === 'failed') toast.error(t('twoFactor.error.generic'));
    };
    // `close` is reached only through the confirm button, which stays disabled until the user
    // ticks the box. An attempt to dismiss the modal copies the codes instead.
    return (
      <CrudModal
        {...sheet}
        title={t('twoFactor.codes.title')}
        cancelLabel={t('twoFactor.codes.copy')}
        // Do not close the sheet, because the codes are shown only once.
        onClose={copyCodes}
        confirmLabel={t('common.done')}
        confirmDisabled={!stage.saved}
        onConfirm={close}
      >
        <RecoveryCodes codes={stage.codes} onCopy={copyCodes} />
        <CheckRow
          label={t('twoFactor.codes.saved')}
          checked={stage.saved}
          onPress={() => setStage({ ...stage, saved: !stage.saved })}
        />
      </CrudModal>
    );
  }

  // `typedDigits` gets a limit of 6, so a pasted "123 456" is stored as "123456". The confirm
  // button does not wait for six digits: a shorter code is submitted too, and the refusal appears
  // through `flow.error`.
  if (stage?.step === 'verify')
    return (
      <CrudModal
        {...sheet}
        title={t('twoFactor.verify.title')}
        confirmLabel={t('twoFactor.verify.confirm')}
        isSaving={flow.isSending}
        onConfirm={() => flow.submitActivate(stage.code)}
      >
        {/* No `maxLength`, because it would cut a pasted "123 456" before its space is removed. */}
        <CrudTextField
          label={t('twoFactor.verify.label')}
          helperText={t('twoFactor.verify.help')}
          value={stage.code}
          onChangeText={(text) => setStage({ step: 'verify', code: typedDigits(text, 6) })}
          keyboardType="number-pad"
          placeholder="123456"
          autoFocus
        />
        <SwitchRow title={t('twoFactor.verify.revokeOthers')} value={flow.revokeOthers} onChange={flow.setRevokeOthers} />
      </CrudModal>
    );

  // This modal is also rendered while `stage` is undefined, with `open` false. The check before
  // `Scan` is needed because there is no enrollment to spread then.
  return (
    <CrudModal {...sheet} title={t('twoFactor.scan.title')} confirmLabel={t('twoFactor.next')} onConfirm={flow.askForCode}>
      {stage && <Scan {...stage.enrollment} />}
    </CrudModal>
  );
}

/**
 * Offers the same enrollment in three ways: the QR code and the app button both use `otpauth_uri`,
 * and the key can be typed by hand. The screen shows `manual_key`, but the copy button copies
 * `secret`, so keep the two fields apart.
 */
function Scan({ otpauth_uri, manual_key, secret }: TwoFactorEnrollment) {
  const t = useT();
  const toast = useToast();
  // A falsy result from `openLink` means that the link did not open. The user is told so and can
  // still use the QR code or the key.
  const openApp = async () => {
    if (!(await openLink(otpauth_uri, { apps: true }))) toast.error(t('twoFactor.scan.noApp'));
  };
  return (
    <>
      <Txt v="small">{t('twoFactor.scan.help')}</Txt>
      <QrCode value={otpauth_uri} size={212} quietZone={12} accessibilityLabel={t('twoFactor.scan.qr')} style={styles.qr} />
      <Inset>
        <Txt v="small">{t('twoFactor.scan.manual')}</Txt>
        <ThemedText type="code" selectable style={styles.secret}>
          {manual_key}
        </ThemedText>
      </Inset>
      <View style={styles.wrap}>
        <Button variant="surface" label={t('twoFactor.scan.copyKey')} onPress={() => copyText(secret)} style={styles.grow} />
        <Button variant="soft" label={t('twoFactor.scan.openApp')} onPress={openApp} style={styles.grow} />
      </View>
      <Txt v="small">{t('twoFactor.scan.hideNote')}</Txt>
    </>
  );
}

/**
 * Each code is its own React key, so the list must not contain duplicates.
 */
function RecoveryCodes({ codes, onCopy }: { codes: string[]; onCopy: () => void }) {
  const t = useT();
  const toast = useToast();
  const { color } = useUi();
  // Builds a table with one column: the header `recovery_code`, then one line for each code. The
  // codes "A" and "B" give three lines. The button does not wait for this promise, so a failure
  // has to be caught here to reach the user as a toast.
  const shareCodes = () =>
    exportCsv(RECOVERY_FILE, buildCsv<string>([['recovery_code', (code) => code]], codes)).catch((error) =>
      toast.error(failureText(error, t('twoFactor.error.generic'))),
    );
  return (
    <>
      <Txt v="smallBold" color={color.warning}>
        {t('twoFactor.codes.warning')}
      </Txt>
      <Inset style={styles.codes}>
        {codes.map((code) => (
          <ThemedText type="code" key={code} selectable style={[styles.secret, styles.code]}>
            {code}
          </ThemedText>
        ))}
      </Inset>
      <View style={styles.wrap}>
        <Button variant="surface" label={t('twoFactor.codes.copy')} onPress={onCopy} style={styles.grow} />
        <Button variant="soft" label={t('twoFactor.codes.share')} onPress={shareCodes} style={styles.grow} />
      </View>
    </>
  );
}

/**
 * A code takes half the width and the container wraps, which gives two columns: 10 codes fill five
 * rows.
 */
const styles = StyleSheet.create({
  qr: { alignSelf: 'center' },
  secret: { fontSize: 14, lineHeight: 26 },
  codes: { flexDirection: 'row', flexWrap: 'wrap' },
  code: { width: '50%', textAlign: 'center' },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  grow: { flexGrow: 1 },
});

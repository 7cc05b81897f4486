import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { readPickedCsvText } from '@/platform/files/documents';
import { csvFault } from '@/ui/CsvUploadSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { type SubmitOptions, useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormTile } from '@/ui/tiles/FormTile';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/operations/fnbTables';
import { type FnbTableBulkResult, useBulkCreateFnbTableMutation } from './api';
import { CSV_HEADER, CSV_TEMPLATE, readBulkTables } from './tableRules';

const FAILURES_SHOWN = 8;

export function BulkUploadSheet({ open, onClose }: { open: boolean; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const createAll = useBulkCreateFnbTableMutation();
  const { submit, reset, busy, error, fieldErrors, setFieldErrors } = useCrudSubmit();
  // The text stays while the sheet is closed.
  const [csv, setCsv] = useState(CSV_TEMPLATE);
  const [result, setResult] = useState<FnbTableBulkResult>();
  // When the sheet closes, delete the result, so that the sheet does not show it the next time.
  if (result && !open) setResult(undefined);

  const summaryOf = ({ created, failed }: FnbTableBulkResult) =>
    t(failed.length ? 'fnbTables.bulkPartial' : 'fnbTables.bulkDone', { n: created, f: failed.length });

  function changeCsv(text: string) {
    setCsv(text);
    setResult(undefined);
    reset();
  }
  function close() {
    reset();
    onClose();
  }

  async function loadFile() {
    try {
      const text = await readPickedCsvText();
      if (text) changeCsv(text);
    } catch {
      setFieldErrors({ csv: t('fnbTables.bulkReadFailed') });
    }
  }

  function save() {
    setResult(undefined);
    const { rows, firstError } = readBulkTables(csv);
    const options: SubmitOptions = {
      validate: () => ({
        csv: csvFault(csv, locale) ?? (firstError && t(`fnbTables.bulk${firstError.kind}`, { n: firstError.n })),
      }),
    };
    return submit(async () => {
      const outcome = await createAll(rows);
      options.successMessage = summaryOf(outcome);
      if (outcome.failed.length === 0) return close();
      setResult(outcome);
      if (outcome.created === 0) throw new Error(summaryOf(outcome));
    }, options);
  }

  return (
    <CrudModal
      open={open}
      title={t('fnbTables.bulkTitle')}
      description={t('fnbTables.bulkDesc')}
      confirmLabel={t('fnbTables.bulkConfirm')}
      isSaving={busy}
      errorMessage={error}
      onClose={close}
      onConfirm={save}
    >
      {result && (
        <Notice tone="warning" icon="alert-triangle">
          <Txt v="bodyBold">{summaryOf(result)}</Txt>
          {result.failed.slice(0, FAILURES_SHOWN).map(({ row, message }, index) => (
            <Txt key={index} v="small">{`${t('fnbTables.bulkRow')} ${row}: ${message}`}</Txt>
          ))}
        </Notice>
      )}
      <FormTile title={t('fnbTables.bulkContent')} hint={t('fnbTables.bulkHint')}>
        <View style={styles.buttons}>
          <Button
            size="sm"
            variant="soft"
            icon="upload"
            label={t('fnbTables.bulkPick')}
            onPress={loadFile}
            style={styles.button}
          />
          <Button
            size="sm"
            variant="surface"
            icon="rotate-ccw"
            label={t('fnbTables.bulkReset')}
            onPress={() => changeCsv(CSV_TEMPLATE)}
            style={styles.button}
          />
        </View>
        <CrudTextField
          label="CSV"
          required
          value={csv}
          onChangeText={changeCsv}
          error={fieldErrors.csv}
          placeholder={CSV_HEADER}
          multiline
          autoCapitalize="none"
          autoCorrect={false}
          style={styles.text}
        />
      </FormTile>
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1 },
  text: { height: 200 },
});

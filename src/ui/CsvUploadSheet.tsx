import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { t, useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { parseCsv } from '@/lib/text/csv';
import type { AppLocale } from '@/lib/texts';
import { readPickedCsvText } from '@/platform/files/documents';
import { CrudModal } from '@/ui/crud/CrudModal';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/common';
import '@/texts/csvUpload';

type Props<Result> = {
  open: boolean;
  title: string;
  description?: string;
  /** A few lines of a valid table, shown while the text box is empty. */
  example: string;
  /** Checks the table and sends it. If `upload` throws an error, the sheet shows the message of the error. */
  upload: (text: string) => Promise<Result>;
  failedText: string;
  showResult: (result: Result) => ReactNode;
  onClose: () => void;
  /** An explanation of the columns. */
  children?: ReactNode;
};

export function csvFault(text: string, locale: AppLocale): string | undefined {
  const { headers, overlong } = parseCsv(text);
  // Spreadsheets often separate cells with semicolons or tabs.
  if (headers.length === 1 && /[;\t]/.test(headers[0])) return t(locale, 'csvUpload.separator');
  if (overlong) return t(locale, 'csvUpload.overlong', { n: overlong });
}

export function CsvUploadSheet<Result>({ example, upload, failedText, showResult, children, ...modal }: Props<Result>) {
  const t = useT();
  const { busy, run } = useOneAtATime();
  const [text, setText] = useState('');
  const [outcome, setOutcome] = useState<{ error?: string; result?: Result }>({});

  async function loadFile() {
    try {
      const picked = await readPickedCsvText();
      if (!picked) return;
      setText(picked);
      setOutcome({});
    } catch (failure) {
      setOutcome({ error: failureText(failure, 'Unable to read CSV file.') });
    }
  }

  const send = () =>
    run(async () => {
      setOutcome({});
      try {
        setOutcome({ result: await upload(text) });
      } catch (failure) {
        setOutcome({ error: failureText(failure, failedText) });
      }
    });

  return (
    <CrudModal
      {...modal}
      confirmLabel={t('csvUpload.upload')}
      cancelLabel={t('common.close')}
      isSaving={busy}
      errorMessage={outcome.error}
      onConfirm={send}
    >
      {outcome.result !== undefined && showResult(outcome.result)}
      <Button variant="soft" icon="file-text" block label={t('csvUpload.pick')} disabled={busy} onPress={loadFile} />
      <CrudTextField
        label={t('csvUpload.paste')}
        value={text}
        onChangeText={setText}
        placeholder={example}
        multiline
        autoCapitalize="none"
        autoCorrect={false}
        style={styles.table}
      />
      {children}
    </CrudModal>
  );
}

const styles = StyleSheet.create({ table: { height: 150 } });

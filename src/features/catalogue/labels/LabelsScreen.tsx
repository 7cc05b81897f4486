import { useMemo, useState } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { roleOf, useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { exportCsv, shareHtml } from '@/platform/files/shareFile';
import { ClosedPage } from '@/ui/ClosedPage';
import { FormButton } from '@/ui/crud/PageActions';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/labels';
import {
  type AssignRequest,
  fetchRenderData,
  useAssignBarcodesMutation,
  useLabelPreviewQuery,
  useLabelTemplatesQuery,
} from './api';
import { labelErrorMessage } from './errors';
import { ItemsCard } from './ItemsCard';
import { LayoutCard } from './LayoutCard';
import {
  assignRequestOf,
  DEFAULT_OPTIONS,
  isPrintable,
  jobOf,
  type LabelOptions,
  type LabelRow,
  labelsCsv,
  templateInUse,
} from './labelJob';
import { buildLabelsHtml } from './labelsHtml';
import { PreviewCard } from './PreviewCard';

export function LabelsScreen() {
  const t = useT();
  const isKitchen = useAuthStore((state) => roleOf(state.user) === 'KITCHEN');
  return isKitchen ? <ClosedPage title={t('labels.noAccessTitle')} description={t('labels.noAccessHelp')} /> : <Labels />;
}

function Labels() {
  const t = useT();
  const toast = useToast();
  const locale = useLocale();
  const mayGenerate = !useIsCashier();
  const assignBarcodes = useAssignBarcodesMutation();
  const assigning = useOneAtATime();
  const printing = useOneAtATime();
  const [rows, setRows] = useState<LabelRow[]>([]);
  const [options, setOptions] = useState(DEFAULT_OPTIONS);

  const template = templateInUse(useLabelTemplatesQuery().data, options.templateId);
  const job = useMemo(() => jobOf(rows, template, options), [rows, template, options]);
  const previewedJob = useDebouncedValue(job, 400);
  const previewQuery = useLabelPreviewQuery(previewedJob);
  const preview = rows.length > 0 ? previewQuery : undefined;
  const result = preview?.data;
  // While a new preview loads, `result` lacks the latest changes, so it must not be exported.
  const canExport = previewQuery.isSuccess && job === previewedJob;

  const changeOptions = (changes: Partial<LabelOptions>) => setOptions((before) => ({ ...before, ...changes }));
  const showError = (error: unknown) => toast.error(labelErrorMessage(error, locale));
  const generate = (request: AssignRequest) =>
    assigning.run(async () => toast.success(t('labels.generated', { count: await assignBarcodes(request) }))).catch(showError);
  const shareLabels = async () => {
    const data = job && (await readBeforeWrite(() => fetchRenderData(job)));
    if (data) await shareHtml('labels.html', buildLabelsHtml(data));
  };
  const print = () => printing.run(shareLabels).catch(showError);
  const exportList = () =>
    result && exportCsv('labels.csv', labelsCsv(result.items)).catch(() => toast.error(t('labels.exportFailed')));

  const generateButton = mayGenerate && (
    <Button size="sm" label={t('labels.generate')} disabled={assigning.busy} onPress={() => generate(assignRequestOf(rows))} />
  );

  return (
    <DashboardFrame>
      <SectionCard title={getRouteText('/labels', locale)?.label ?? 'Barcode Labels'} subtitle={t('labels.subtitle')}>
        {mayGenerate && (
          <Button
            size="sm"
            variant="soft"
            label={t(assigning.busy ? 'labels.generating' : 'labels.generateAll')}
            disabled={assigning.busy}
            onPress={() => generate({ all_missing: true })}
          />
        )}
      </SectionCard>
      <ItemsCard rows={rows} onChange={setRows} items={result?.items} />
      <LayoutCard template={template} options={options} onChange={changeOptions} />
      <PreviewCard preview={preview} options={options} onChange={changeOptions} generateButton={generateButton} />
      <SectionCard title={t('labels.printTitle')}>
        <FormButton
          block
          icon="printer"
          label={t(printing.busy ? 'labels.preparing' : 'labels.share')}
          disabled={!job || !isPrintable(result) || printing.busy}
          onPress={print}
        />
        <FormButton
          block
          variant="soft"
          icon="download"
          label={t('labels.exportCsv')}
          disabled={!canExport}
          onPress={exportList}
        />
        <Txt v="small">{t('labels.printHelpNative')}</Txt>
      </SectionCard>
    </DashboardFrame>
  );
}

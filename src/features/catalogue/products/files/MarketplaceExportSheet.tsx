import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/common';
import '@/texts/catalogue/marketplaceExport';
import {
  countWarnings,
  type ExportPreview,
  type ExportScope,
  MARKETPLACE_OPTIONS,
  type Marketplace,
  previewMarketplaceExport,
  shareMarketplaceExport,
} from './marketplaceExport';

type Props = { open: boolean; scope: ExportScope; onClose: () => void };

export function MarketplaceExportSheet({ open, scope, onClose }: Props) {
  const t = useT();
  const { busy, run } = useOneAtATime();
  const [marketplace, setMarketplace] = useState<Marketplace>('shopee');
  const [preview, setPreview] = useState<ExportPreview>();
  const [loading, setLoading] = useState(false);
  const [hasCheckFailed, setCheckFailed] = useState(false);
  const [error, setError] = useState('');

  const loadPreview = useEffectEvent(async (isLatest: () => boolean) => {
    setLoading(true);
    setError('');
    setCheckFailed(false);
    try {
      const newPreview = await previewMarketplaceExport(marketplace, scope);
      if (isLatest()) setPreview(newPreview);
    } catch (failure) {
      if (isLatest()) {
        setError(failureText(failure, t('marketplaceExport.prepareFailed')));
        setCheckFailed(true);
      }
    }
    if (isLatest()) setLoading(false);
  });

  const previewKey = open && JSON.stringify([marketplace, scope]);
  useEffect(() => {
    let latest = true;
    if (previewKey) loadPreview(() => latest);
    return () => {
      latest = false;
    };
  }, [previewKey]);

  const download = () =>
    run(async () => {
      setError('');
      await shareMarketplaceExport(marketplace, scope).catch((failure) =>
        setError(failureText(failure, t('marketplaceExport.failed'))),
      );
    });

  return (
    <CrudModal
      open={open}
      title={t('marketplaceExport.title')}
      description={
        scope.ids?.length ? t('marketplaceExport.selected', { n: scope.ids.length }) : t('marketplaceExport.allMatching')
      }
      confirmLabel={t('marketplaceExport.download')}
      cancelLabel={t('common.close')}
      confirmDisabled={loading || !preview?.products}
      isSaving={busy}
      errorMessage={error}
      onConfirm={download}
      onClose={onClose}
    >
      <ChipTabs<Marketplace> options={MARKETPLACE_OPTIONS} value={marketplace} onChange={setMarketplace} />
      {loading && <Txt v="small">{t('marketplaceExport.checking')}</Txt>}
      {/* After a failed check, do not show `preview`, because it belongs to an earlier check, maybe of other products. */}
      {preview && !loading && !hasCheckFailed && <Findings preview={preview} marketplace={marketplace} />}
    </CrudModal>
  );
}

function Findings({ preview, marketplace }: { preview: ExportPreview; marketplace: Marketplace }) {
  const t = useT();
  const warnings = countWarnings(preview);
  const { label } = MARKETPLACE_OPTIONS.find(({ key }) => key === marketplace)!;
  return (
    <>
      <Txt v="bodyBold">{t('marketplaceExport.counts', { products: preview.products, rows: preview.rows })}</Txt>
      {warnings.length > 0 && (
        <Notice tone="warning">
          <Txt v="smallBold">{t('marketplaceExport.checkBefore')}</Txt>
          {warnings.map(([code, count]) => (
            <Txt key={code} v="small">{`${t(`marketplaceExport.warn.${code}`) || code} (${count})`}</Txt>
          ))}
        </Notice>
      )}
      <View style={styles.lines}>
        <Txt v="smallBold">{t('marketplaceExport.sellerFills')}</Txt>
        <Txt v="small">{preview.seller_fills?.join(', ')}</Txt>
      </View>
      <View style={styles.lines}>
        <Txt v="small">{t('marketplaceExport.step1', { marketplace: label })}</Txt>
        <Txt v="small">{t('marketplaceExport.step2')}</Txt>
        <Txt v="small">{t('marketplaceExport.step3')}</Txt>
      </View>
    </>
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 } });

import type { ReactNode } from 'react';
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { Button } from '@/kit/Button';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonSection } from '@/ui/skeleton/layouts';
import '@/texts/common';
import '@/texts/errors';
import '@/texts/customers/passes';
import { type CustomerPass, type PassAction, usePassDetailQuery } from './api';
import { DetailButtons } from './DetailParts';
import { PassFacts } from './PassFacts';
import { PassHistory } from './PassHistory';
import { PASS_ACTION_ICON, passActionsFor } from './passRules';

type Props = {
  passId?: number;
  open: boolean;
  canManage: boolean;
  onClose: () => void;
  onAction: (action: PassAction, detail: CustomerPass) => void;
  /** Returns more content, which is rendered below the buttons. */
  extra?: (detail: CustomerPass) => ReactNode;
};

/** Shows the details of a pass. The action buttons only call `onAction`: the caller then opens the form for the change. */
export function PassDetailSheet({ passId, open, canManage, onClose, onAction, extra }: Props) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  // Keep the query active while a form covers the details. The form then closes only after the changed pass has been re-read.
  const { data: pass, error, refetch } = usePassDetailQuery(passId);
  const actions = pass && canManage ? passActionsFor(pass) : [];

  function failure() {
    if (r18ErrorCode(error) === 'PASS_NOT_FOUND') return <ErrorState title={t('m1.err.PASS_NOT_FOUND')} description="" />;
    if (pass) return <RetryLine message={t('m1.pass.notRefreshed')} onRetry={refetch} />;
    return <ErrorState title={t('m1.pass.loadFailed')} description={r18ErrorMessage(error, locale)} onRetry={refetch} />;
  }

  return (
    <CrudModal
      open={open}
      title={pass?.product?.product_name || shopWords.pass}
      cancelLabel={t('r19.rep.close')}
      onClose={onClose}
    >
      {!pass && !error && <SkeletonSection />}
      {error && failure()}
      {pass && (
        <>
          <PassFacts pass={pass} />
          {actions.length > 0 && (
            <DetailButtons>
              {actions.map((action) => (
                <Button
                  key={action}
                  size="sm"
                  variant={action === 'cancel' ? 'danger' : 'soft'}
                  icon={PASS_ACTION_ICON[action]}
                  label={t(`m1.pass.act.${action}`)}
                  onPress={() => onAction(action, pass)}
                />
              ))}
            </DetailButtons>
          )}
          {extra?.(pass)}
          <PassHistory pass={pass} />
        </>
      )}
    </CrudModal>
  );
}

import { View } from 'react-native';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcDateTime } from '@/lib/time/dates';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/common';
import '@/texts/customers/customers';
import type { CustomerRecord } from './api';
import { useCustomerConsentsQuery } from './consentsApi';

/** Shows what a customer has agreed to, when and where. The sheet is open as long as `customer` is set. */
export function CustomerConsentsSheet({ customer, onClose }: { customer?: CustomerRecord; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const translateError = useErrorTranslator(r18ErrorMessage);
  const zone = useShopTimezone();
  const { data: consents = [], error, isPending, refetch } = useCustomerConsentsQuery(customer?.id);
  return (
    <CrudModal
      open={!!customer}
      title={t('r19.cons.title')}
      description={customer?.fullname || undefined}
      cancelLabel={t('r19.rep.close')}
      onClose={onClose}
    >
      <CrudListState
        isLoading={isPending}
        skeletonCount={2}
        error={translateError(error)}
        errorTitle={t('r19.cons.loadFailed')}
        onRetry={refetch}
        isEmpty={consents.length === 0}
        emptyIcon="file-text"
        emptyTitle={t('r19.cons.empty')}
        emptyDescription=""
      >
        <View style={{ gap: 8 }}>
          {consents.map(({ id, kind, version, source, ip, accepted_at }) => (
            <Inset key={id}>
              <Txt v="smallBold">
                {joinWithDots(t(`r19.cons.kind.${kind}`), version && t('r19.cons.version', { v: version }))}
              </Txt>
              <Txt v="small">
                {joinWithDots(formatUtcDateTime(accepted_at, locale, zone), t(`r19.cons.source.${source}`), ip && `IP ${ip}`)}
              </Txt>
            </Inset>
          ))}
        </View>
      </CrudListState>
    </CrudModal>
  );
}

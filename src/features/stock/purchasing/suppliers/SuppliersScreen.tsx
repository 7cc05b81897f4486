import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { whatsappUrl } from '@/lib/links/phone';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import '@/texts/stock/purchasing';
import '@/texts/stock/suppliers';
import { usePurchaseOrdersVisible } from '../access';
import type { SupplierRecord } from '../records';
import { termsLabel } from '../supplierTerms';
import { supplierRecord, useDeleteSupplierMutation, useSuppliersQuery } from './api';
import { SupplierFormModal } from './SupplierFormModal';
import { NO_DESCRIPTION } from './supplierForm';

/** Cashiers can find and contact suppliers, but not change them. */
export function SuppliersScreen() {
  const t = useT();
  const isCashier = useIsCashier();
  const seesOrders = usePurchaseOrdersVisible();
  const router = useRouter();
  const [search, setSearch] = useState('');
  const searchTerm = useDebouncedValue(search, 300).trim();
  const { page, rows, state, pull, button } = useGrowingList(useSuppliersQuery, searchTerm);
  const form = useRecordForm(supplierRecord);

  function contactActions({ id, phone }: SupplierRecord) {
    const actions: CrudAction[] = [];
    const chat = whatsappUrl(phone, { leastDigits: 1 });
    if (phone)
      actions.push({
        key: 'call',
        icon: 'phone',
        label: `${t('po.action.call')} ${phone}`,
        onPress: () => openLink(`tel:${phone}`),
      });
    if (chat) actions.push({ key: 'wa', icon: 'message-circle', label: 'WhatsApp', onPress: () => openLink(chat) });
    const viewOrders = () => router.push(`/purchase-orders?supplier_id=${id}`);
    if (seesOrders) actions.push({ key: 'orders', icon: 'file-text', label: t('suppliers.viewOrders'), onPress: viewOrders });
    return actions;
  }

  const menu = useRowMenu({
    nameOf: (supplier) => supplier.supplier_name,
    onEdit: form.edit,
    onDelete: useDeleteSupplierMutation(),
    deletedMessage: t('suppliers.deleted'),
    more: contactActions,
    readOnly: isCashier,
  });

  return (
    <ListLayout
      pull={pull}
      add={!isCashier && { label: t('suppliers.add'), onPress: form.open }}
      summary={
        <BentoTile
          tone="accent"
          icon="truck"
          label={t('suppliers.total')}
          value={String(page?.total ?? '–')}
          caption={t('suppliers.subtitle')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('suppliers.searchPlaceholder') }}
      state={{
        ...state,
        errorTitle: t('suppliers.loadFailed'),
        emptyIcon: 'truck',
        emptyTitle: t('suppliers.emptyTitle'),
        emptyDescription: t(isCashier || searchTerm ? 'suppliers.emptyDescription' : 'suppliers.emptyHint'),
      }}
      rows={<BentoRows rows={rows} Row={SupplierRow} onEdit={isCashier ? menu.open : form.edit} onMenu={menu.open} />}
    >
      {button}

      <SupplierFormModal form={form} />
      {menu.sheets}
    </ListLayout>
  );
}

function SupplierRow(props: MenuRowProps<SupplierRecord>) {
  const t = useT();
  const locale = useLocale();
  const { supplier_name, description, email, contact_person, phone, payment_terms_days } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="truck" />}
      title={supplier_name || t('suppliers.unnamed')}
      lines={[
        (description !== NO_DESCRIPTION && description) || email,
        joinWithDots(contact_person, phone),
        termsLabel(payment_terms_days, locale),
      ]}
    />
  );
}

import { useT } from '@/core/i18n/translate';
import { type CustomerName, customerOption } from '@/core/lookups/customerNames';
import { normalizeSellerStatus, SELLER_STATUS_OPTIONS } from '@/core/shop/options';
import { isMailAddress } from '@/lib/links/mailLink';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { StoredForm } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MeetingLinkField } from '@/ui/fields/MeetingLinkField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingSettings';
import '@/texts/errors';
import '@/texts/marketplace/sellers';
import { fetchSeller, useCreateSellerMutation, useUpdateSellerMutation } from './api';
import type { SellerRecord } from './records';
import { sellerStatusKey } from './rules';
import { useSellerShopType } from './useSellerTerms';

/** A seller as the form holds one; without one, the blank form. */
export const sellerValues = (seller?: SellerRecord) => ({
  id: seller?.id,
  customer_id: seller?.customer_id ?? null,
  display_name: seller?.display_name ?? '',
  email: seller?.email ?? '',
  phone: seller?.phone ?? '',
  status: normalizeSellerStatus(seller ? seller.status : 'ACTIVE'),
  notes: seller?.notes ?? '',
  default_meeting_url: seller?.default_meeting_url ?? '',
});

type Values = ReturnType<typeof sellerValues>;
type Props = { form: StoredForm<Values>; customers?: CustomerName[] };

export function SellerForm({ form, customers = [] }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const isBookingShop = useSellerShopType() === 'BOOKING';
  const create = useCreateSellerMutation();
  const update = useUpdateSellerMutation();
  const { id, status } = form.values;

  const payloadOf = (values: Values) => ({
    customer_id: values.customer_id,
    display_name: values.display_name.trim(),
    email: values.email.trim(),
    phone: values.phone.trim(),
    notes: values.notes.trim(),
    ...(isBookingShop && { default_meeting_url: cleanMeetingUrl(values.default_meeting_url) || null }),
  });

  // The list may be older than a suspension or a colleague's edit: the status stays out, and untouched fields are read anew.
  const saveEdits = (id: number) =>
    form.overStored(
      async () => sellerValues(await fetchSeller(id)),
      (values) => update({ id, payload: payloadOf(values) }),
    );

  function save() {
    const link = cleanMeetingUrl(form.values.default_meeting_url);
    const payload = payloadOf(form.values);
    return form.save(() => (id ? saveEdits(id) : create({ ...payload, status })), {
      validate: () => ({
        ...requireFields({ display_name: payload.display_name }, copy('required')),
        email: payload.email && !isMailAddress(payload.email) ? t('sellers.emailInvalid') : null,
        default_meeting_url: isBookingShop && link === null ? t('r18.err.INVALID_MEETING_URL') : null,
      }),
      successMessage: t(id ? 'sellers.updated' : 'sellers.created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'sellers.editTitle' : 'sellers.add')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('sellers.form.profile')} hint={t('sellers.form.profileHint')}>
          <CrudTextField
            {...form.text('display_name')}
            label={t('sellers.displayName')}
            placeholder={t('sellers.displayName')}
            required
          />
          <CrudSelectField
            {...form.pick('customer_id')}
            label={t('sellers.form.customer')}
            placeholder={t('sellers.form.chooseCustomer')}
            options={customers.map(customerOption)}
            allowClear
          />
        </FormTile>
        <FormTile title={t('sellers.form.contact')}>
          <CrudTextField
            {...form.text('email')}
            label={t('sellers.mail')}
            placeholder="nama@contoh.com"
            autoCapitalize="none"
            keyboardType="email-address"
          />
          <CrudTextField {...form.text('phone')} label={t('sellers.phone')} placeholder="08xxxxxxxxxx" keyboardType="phone-pad" />
        </FormTile>
        {isBookingShop && (
          <FormTile title={t('r18.meet.title')}>
            <MeetingLinkField
              {...form.text('default_meeting_url')}
              label={t('r18.meet.default')}
              helperText={t('r18.meet.sellerHint')}
            />
          </FormTile>
        )}
        <FormTile title={t('sellers.form.statusNotes')}>
          {!id && (
            <CrudSelectField
              {...form.pick('status')}
              label={t('sellers.status')}
              options={SELLER_STATUS_OPTIONS.map(({ value }) => ({ value, label: t(sellerStatusKey(value)) }))}
            />
          )}
          <CrudTextField
            {...form.text('notes')}
            label={t('sellers.form.notes')}
            placeholder={t('sellers.form.notes')}
            multiline
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

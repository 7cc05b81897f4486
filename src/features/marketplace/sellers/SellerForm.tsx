/*
 * Draws the dialog for adding or editing a seller. The caller owns the form and its values, while
 * this component adds the layout, the field bindings and the checks made on saving. The shop type
 * decides whether a default meeting link is offered and checked, and `isNew` decides the wording
 * and whether a status can be chosen.
 */
import { useT } from '@/core/i18n/translate';
import { type CustomerName, customerOption } from '@/core/lookups/customerNames';
import { SELLER_STATUS_OPTIONS } from '@/core/shop/options';
import { isMailAddress } from '@/lib/links/mailLink';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MeetingLinkField } from '@/ui/fields/MeetingLinkField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingSettings';
import '@/texts/errors';
import '@/texts/marketplace/sellers';
import type { sellerRecord } from './api';
import { sellerStatusKey } from './rules';
import { useSellerShopType } from './useSellerTerms';

type Props = {
  /**
   * The values are typed by `sellerRecord`, so a field added below must also exist in that record.
   */
  form: RecordForm<ReturnType<typeof sellerRecord>>;
  /**
   * Undefined until the first page of sellers has arrived, because `SellersScreen` takes the
   * customers from that page. The select field then gets an empty list.
   */
  customers?: CustomerName[];
  optionsQuery: OptionsQuery;
};

export function SellerForm({ form, customers, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  // Controls both the check of the meeting link and the tile that shows it. Keep the two together:
  // a check without the tile could block saving with an error on a field that the user cannot see.
  const isBookingShop = useSellerShopType() === 'BOOKING';
  const { isNew } = form;
  const { display_name, default_meeting_url } = form.values;
  // Trimmed just for the check below; the value in the form keeps its spaces. An address of spaces
  // alone counts as empty and passes, because the address is optional.
  const email = form.values.email.trim();

  const save = () =>
    form.save({
      // Gives an error text, or null for no error, under the name of each checked field. A null
      // from `cleanMeetingUrl` means that the link is invalid, and any other result passes. The
      // required check covers `display_name` alone, so its entry does not collide with the two
      // below it.
      validate: () => ({
        ...requireFields({ display_name }, copy('required')),
        email: email && !isMailAddress(email) ? t('sellers.emailInvalid') : null,
        default_meeting_url:
          isBookingShop && cleanMeetingUrl(default_meeting_url) === null ? t('r18.err.INVALID_MEETING_URL') : null,
      }),
      successMessage: t(isNew ? 'sellers.created' : 'sellers.updated'),
    });

  // The status field appears for a new seller alone. A later change of status has its own path,
  // such as the suspension through `useSellerLifecycleMutation`, which also sends a reason that
  // this form does not ask for. The customer can be cleared, so a seller without a linked customer
  // is valid.
  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? 'sellers.add' : 'sellers.editTitle')}
      confirmLabel={copy(isNew ? 'create' : 'save')}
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
            options={customers?.map(customerOption) ?? []}
            optionsQuery={optionsQuery}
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
          <CrudTextField
            {...form.text('phone')}
            label={t('sellers.phone')}
            placeholder="0812 3456 7890"
            keyboardType="phone-pad"
          />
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
          {isNew && (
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

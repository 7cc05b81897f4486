import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import '@/texts/bookings/rentals';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { type SubmitOptions, useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import { type RentalReturn, useRentalLifecycleMutations } from './api';
import type { BoardRental } from './RentalRow';
import { rentalMoment, returnedText } from './rentalBoard';

type ReturnForm = { rental: BoardRental; condition: RentalReturn['condition']; notes: string };

/** Returns `openMenu`, which shows the actions for a rental. Render `sheets` in the page. */
export function useRentalActions() {
  const t = useT();
  const locale = useLocale();
  const { pickUp, cancel, markReturned } = useRentalLifecycleMutations();
  const [menuRental, setMenuRental] = useState<BoardRental>();
  const [returnForm, setReturnForm] = useState<ReturnForm>();
  const [rentalToCancel, setRentalToCancel] = useState<BoardRental>();
  const returnWrite = useCrudSubmit();
  const pickUpWrite = useCrudSubmit();
  const cancelWrite = useCrudSubmit();

  function showReturn(form?: ReturnForm) {
    returnWrite.reset();
    setReturnForm(form);
  }

  function showCancel(rental?: BoardRental) {
    cancelWrite.reset();
    setRentalToCancel(rental);
  }

  async function submitReturn({ rental: { id }, condition, notes }: ReturnForm) {
    const options: SubmitOptions = {};
    const saved = await returnWrite.submit(async () => {
      options.successMessage = returnedText(await markReturned({ id, condition, condition_notes: notes.trim() || null }), locale);
    }, options);
    if (saved) setReturnForm((form) => (form?.rental.id === id ? undefined : form));
  }

  async function confirmCancel({ id }: BoardRental) {
    const saved = await cancelWrite.submit(() => cancel(id), { successMessage: t('rentals.canceled') });
    if (saved) setRentalToCancel((rental) => (rental?.id === id ? undefined : rental));
  }

  function actionsFor(rental: BoardRental): CrudAction[] {
    const openReturn = () => showReturn({ rental, condition: 'OK', notes: '' });
    // Use `remove`, because it shows a failure in a toast. A pick-up has no form that could show the failure.
    const doPickUp = () => pickUpWrite.remove(() => pickUp(rental.id), t('rentals.pickedUp'));
    const takeBack: CrudAction = { key: 'return', icon: 'corner-up-left', label: t('rentals.return'), onPress: openReturn };
    if (rental.status !== 'RESERVED') return [takeBack];
    return [
      takeBack,
      { key: 'pickup', icon: 'briefcase', label: t('rentals.pickUp'), disabled: pickUpWrite.busy, onPress: doPickUp },
      { key: 'cancel', icon: 'calendar', label: t('rentals.cancel'), danger: true, onPress: () => showCancel(rental) },
    ];
  }

  const sheets = (
    <>
      <CrudActionSheet
        open={!!menuRental}
        title={menuRental?.name}
        actions={menuRental ? actionsFor(menuRental) : []}
        onClose={() => setMenuRental(undefined)}
      />
      <CrudModal
        open={!!returnForm}
        title={t('rentals.returnTitle')}
        confirmLabel={t('rentals.returnConfirm')}
        isSaving={returnWrite.busy}
        errorMessage={returnWrite.error}
        onClose={() => showReturn()}
        onConfirm={() => returnForm && submitReturn(returnForm)}
      >
        {returnForm && (
          <FormTile
            title={returnForm.rental.name}
            hint={t('rentals.returnHint', {
              end: rentalMoment(returnForm.rental, 'end_at', locale),
              deposit: formatCurrency(returnForm.rental.deposit_amount),
            })}
          >
            <CrudField required label={t('rentals.condition')}>
              <ChipTabs<ReturnForm['condition']>
                options={[
                  { key: 'OK', label: t('rentals.good') },
                  { key: 'DAMAGED', label: t('rentals.damaged') },
                ]}
                value={returnForm.condition}
                onChange={(condition) => showReturn({ ...returnForm, condition })}
              />
            </CrudField>
            <CrudTextField
              label={t('rentals.notes')}
              placeholder={t('rentals.notesExample')}
              value={returnForm.notes}
              onChangeText={(notes) => showReturn({ ...returnForm, notes })}
            />
          </FormTile>
        )}
      </CrudModal>
      <CrudModal
        open={!!rentalToCancel}
        title={t('rentals.cancelTitle')}
        confirmLabel={t('rentals.cancel')}
        danger
        cancelLabel={t('rentals.keep')}
        isSaving={cancelWrite.busy}
        errorMessage={cancelWrite.error}
        onClose={() => showCancel()}
        onConfirm={() => rentalToCancel && confirmCancel(rentalToCancel)}
      >
        {rentalToCancel && (
          <Txt>
            {t('rentals.cancelBody', { name: rentalToCancel.name, start: rentalMoment(rentalToCancel, 'start_at', locale) })}
          </Txt>
        )}
      </CrudModal>
    </>
  );
  return { openMenu: (rental: BoardRental) => setMenuRental(rental), sheets };
}

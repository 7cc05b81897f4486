import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { ClosedPage } from '@/ui/ClosedPage';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useLoadMore } from '@/ui/crud/paging';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useOpening } from '@/ui/hooks/useOpening';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/operations/pins';
import {
  type PinPolicy,
  type StaffPinState,
  shortestPin,
  usePinOverviewQuery,
  useRemovePinMutation,
  useUnlockPinMutation,
} from '../../devices/api';
import { pinErrorMessage } from '../../devices/errors';
import { staffNameOf } from '../api';
import { roleLabel } from '../roles';
import { PinRow } from './PinRow';
import { canSetPin, filterStaff, isPinSet, PIN_FILTERS, type PinFilter } from './pinState';
import { SetPinSheet } from './SetPinSheet';
import { SettingsSheet } from './SettingsSheet';

const TONES = { all: undefined, nopin: 'warning', locked: 'danger' } as const;

export function StaffPinsScreen() {
  const t = useT();
  return useIsOwnerOrAdmin() ? <Pins /> : <ClosedPage title={t('pin.noAccessTitle')} description={t('pin.noAccessHelp')} />;
}

function Pins() {
  const t = useT();
  const translateError = useErrorTranslator(pinErrorMessage);
  const router = useRouter();
  const { data, error, isLoading, isRefetching, refetch } = usePinOverviewQuery();
  const unlock = useUnlockPinMutation();
  const removePin = useRemovePinMutation();
  const removal = useCrudDelete(({ id }: StaffPinState) => removePin(id), t('pin.removed'));
  const oneTap = useOneTap();
  const pinSheet = useOpening<{ staff: StaffPinState; settings: PinPolicy }>();
  const policySheet = useOpening<PinPolicy>();
  const [menuMember, setMenuMember] = useState<StaffPinState>();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<PinFilter>('all');

  const { staff = [], settings } = data ?? {};
  const eligible = staff.filter(canSetPin);
  const foundStaff = filterStaff(staff, filter, search, (role) => roleLabel(role, t));
  const { visible, button } = useLoadMore(foundStaff, 20, [search, filter]);

  const setPin = (member: StaffPinState) => settings && pinSheet.open({ staff: member, settings });
  const openPin = (member: StaffPinState) => (canSetPin(member) ? setPin(member) : setMenuMember(member));
  const doUnlock = ({ id }: StaffPinState) => oneTap.run(id, () => unlock(id), t('pin.unlocked'));

  function actionsOf(member: StaffPinState): CrudAction[] {
    const label = t(member.has_pin ? 'pin.reset' : 'pin.set');
    const actions: CrudAction[] = [
      { key: 'set', icon: 'hash', label, disabled: !canSetPin(member), onPress: () => setPin(member) },
    ];
    if (member.locked)
      actions.push({
        key: 'unlock',
        icon: 'unlock',
        label: t('pin.unlock'),
        disabled: oneTap.busy.length > 0,
        onPress: () => doUnlock(member),
      });
    if (member.has_pin)
      actions.push({ key: 'remove', icon: 'trash-2', label: t('pin.remove'), danger: true, onPress: () => removal.ask(member) });
    return actions;
  }

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      summary={
        <BentoGrid>
          <BentoCell span={2}>
            <BentoTile
              tone="accent"
              icon="hash"
              label={t('pin.withPin')}
              value={data ? String(eligible.filter(isPinSet).length) : '–'}
              caption={data && t('pin.ofEligible', { n: eligible.length })}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile
              icon="sliders"
              label={t('pin.policy')}
              caption={settings ? t('pin.policyLine', { n: shortestPin(settings), h: settings.session_hours }) : '–'}
              onPress={() => settings && policySheet.open(settings)}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile
              icon="monitor"
              label={t('pin.devices')}
              caption={t('pin.devicesLine')}
              onPress={() => router.push('/pos-devices')}
            />
          </BentoCell>
        </BentoGrid>
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('pin.search') }}
      belowSearch={
        <ChipTabs
          scroll
          options={(['all', 'nopin', 'locked'] as const).map((key) => ({
            key,
            label: t(`pin.filter.${key}`),
            count: data?.staff.filter(PIN_FILTERS[key]).length,
            tone: TONES[key],
          }))}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error: translateError(error),
        errorTitle: t('pin.loadFailed'),
        onRetry: refetch,
        isEmpty: foundStaff.length === 0,
        emptyIcon: 'user',
        emptyTitle: t(staff.length ? 'pin.noMatch' : 'pin.noStaffTitle'),
        emptyDescription: t(staff.length ? 'pin.noMatchHelp' : 'pin.noStaffHelp'),
      }}
      rows={<BentoRows rows={visible} Row={PinRow} onEdit={openPin} onMenu={setMenuMember} />}
    >
      {button}

      <CrudActionSheet
        open={!!menuMember}
        title={menuMember && staffNameOf(menuMember)}
        actions={menuMember ? actionsOf(menuMember) : []}
        onClose={() => setMenuMember(undefined)}
      />
      <CrudDeleteConfirm
        {...removal.confirm}
        title={t('pin.removeTitle')}
        itemLabel={removal.row && `PIN ${staffNameOf(removal.row)}`}
      />
      {pinSheet.opened && <SetPinSheet {...pinSheet.opened.subject} onClose={pinSheet.close} />}
      {policySheet.opened && <SettingsSheet settings={policySheet.opened.subject} onClose={policySheet.close} />}
    </ListLayout>
  );
}

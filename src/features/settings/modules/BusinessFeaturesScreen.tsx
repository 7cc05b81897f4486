/*
 * Lists the modules of the shop and lets them be switched on and off. Switching on writes at once,
 * while switching off first checks for modules that still need this one and then asks for
 * confirmation. Both paths end in `write`, which supplies the error text. The rows of the query
 * feed the list, the dependency check and the settings sheet.
 */
import { StyleSheet, View } from 'react-native';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { enabledDependents, type ShopModuleRow } from '@/core/shop/moduleRows';
import { useIsOwner } from '@/core/shop/roles';
import { useShopWords } from '@/core/shop/shopWords';
import { CheckinSettingsSheet } from '@/features/customers/checkin/CheckinSettingsSheet';
import { Txt } from '@/kit/Txt';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoList } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useOpening } from '@/ui/hooks/useOpening';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/settings/shopModules';
import { useSetModuleMutation, useShopModulesQuery } from '@/core/shop/modulesApi';
import { ModuleRow } from './ModuleRow';
import { moduleErrorText, moduleName, moduleNames } from './moduleName';

/**
 * A module that is switched on stays in the main list even if it is no longer available.
 */
const isOffered = (row: ShopModuleRow) => row.available || row.enabled;

export function BusinessFeaturesScreen() {
  const t = useT();
  const toast = useToast();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const owner = useIsOwner();
  const { data: rows = [], error, isLoading, isRefetching, refetch } = useShopModulesQuery();
  const setModule = useSetModuleMutation();
  const turnOn = useOneTap();
  // The dialog is a form with the key as its one value, so it knows which module it is about.
  const turnOff = useCrudForm({ key: '' });
  const settingsSheet = useOpening<string>();
  const nameValues = (key: string) => ({ name: moduleName(key, locale, shopWords) });

  const write = (change: { key: string; enabled: boolean }) =>
    setModule.mutateAsync(change).catch((failure) => {
      // The refusal may mean that the loaded rows are out of date, so they are read again. The
      // error does not wait for that.
      refetch();
      // Throwing again keeps the promise rejected. Without it, a failed write would count as a
      // success and show the success message.
      throw new Error(moduleErrorText(failure, locale, shopWords));
    });

  function switchModule(key: string, enabled: boolean) {
    if (enabled) return turnOn.run('module', () => write({ key, enabled }), t('m1.mod.turnedOn', nameValues(key)));
    // This check uses the loaded rows and saves a dialog that could not succeed: with Check-in on,
    // switching off Paket Member shows just the message. The back end can still refuse with
    // dependents that these rows do not show.
    const dependents = enabledDependents(key, rows).map((row) => row.key);
    if (dependents.length > 0) toast.error(t('m1.mod.neededBy', { name: moduleNames(dependents, locale, shopWords) }));
    else turnOff.open({ key });
  }

  // Each row also receives the complete `rows`, because a related module can be in the other
  // group. A pending write marks every row as busy, not just the one that was pressed.
  const moduleList = (modules: ShopModuleRow[]) => (
    <BentoList>
      {modules.map((row) => (
        <ModuleRow
          key={row.key}
          row={row}
          rows={rows}
          busy={setModule.isPending}
          onSwitch={(enabled) => switchModule(row.key, enabled)}
          onSettings={() => settingsSheet.open(row.key)}
        />
      ))}
    </BentoList>
  );
  // Together with the filter in the list below, this splits the rows into two groups without
  // overlap. The heading is left out if this group is empty.
  const reserved = rows.filter((row) => !isOffered(row));
  const offKey = turnOff.values.key;

  // The load error replaces the list only if there are no rows, so a failed re-read leaves the
  // known modules on the screen. The settings sheet finds its row by key in the current rows, so
  // it gets the new row after a re-read, and null if the key is gone.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <BentoNote>{t('m1.mod.intro')}</BentoNote>
      {!owner && <BentoNote>{t('m1.mod.ownerOnly')}</BentoNote>}
      <CrudListState
        isLoading={isLoading}
        skeletonCount={3}
        error={rows.length === 0 && error}
        errorTitle={r18ErrorMessage(error, locale, t('m1.mod.loadFailed'))}
        onRetry={refetch}
        isEmpty={rows.length === 0}
        emptyIcon="grid"
        emptyTitle={t('m1.mod.empty')}
        emptyDescription={t('m1.mod.emptyHint')}
      >
        {moduleList(rows.filter(isOffered))}
        {reserved.length > 0 && (
          <View style={styles.reserved}>
            <Txt v="label" accessibilityRole="header" style={styles.heading}>
              {t('m1.mod.reserved')}
            </Txt>
            {moduleList(reserved)}
          </View>
        )}
      </CrudListState>

      <CheckinSettingsSheet
        open={!!settingsSheet.opened}
        row={rows.find((row) => row.key === settingsSheet.opened?.subject) ?? null}
        locale={locale}
        checkinWord={shopWords.checkin}
        onClose={settingsSheet.close}
      />
      <CrudModal
        {...turnOff.modal}
        title={t('m1.mod.offTitle', nameValues(offKey))}
        confirmLabel={t('m1.mod.offConfirm')}
        onConfirm={() =>
          turnOff.save(() => write({ key: offKey, enabled: false }), {
            successMessage: t('m1.mod.turnedOff', nameValues(offKey)),
          })
        }
      >
        <Txt v="small">{t('m1.mod.offBody')}</Txt>
      </CrudModal>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ reserved: { marginTop: 24, gap: 8 }, heading: { paddingHorizontal: 4 } });

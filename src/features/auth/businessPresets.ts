import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { apiRequest } from '@/core/api/client';
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { type BusinessChoice, type BusinessPreset, parsePresets, signupChoicePayload } from '@/core/shop/signupPresets';
import type { AppLocale } from '@/lib/texts';
import '@/texts/auth/presets';
import '@/texts/settings/shopModules';
import '@/texts/shopWords';
import { useToast } from '@/ui/toast/ToastProvider';

/** What happened when the back end applied the preset of a new shop. */
export type PresetReport = { warning?: string; modules_skipped?: { key: string; reason: string }[] };

async function fetchPresets(): Promise<BusinessPreset[]> {
  const { status, data } = await apiRequest('public/business-presets');
  return status === false ? [] : parsePresets(data);
}

export function useBusinessPresets() {
  const {
    data = [],
    isLoading,
    isError,
    refetch,
  } = useQuery({
    queryKey: ['business-presets'],
    queryFn: fetchPresets,
    staleTime: 300_000,
  });
  return { presets: data, loading: isLoading, hasFailed: isError, reload: refetch };
}

const MODULE_NAME_KEYS: Partial<Record<string, string>> = { passes: 'm1.word.passes', checkin: 'm1.word.checkin' };

export const signupModuleName = (key: string, locale: AppLocale): string =>
  t(locale, MODULE_NAME_KEYS[key] ?? `m1.mod.name.${key}`) || key;

/** If there are no presets, the user need not choose anything. */
export function businessChoiceError(presets: BusinessPreset[], choice: BusinessChoice | null, locale: AppLocale): string | null {
  if (presets.length === 0) return null;
  if (!choice) return t(locale, 'm1.preset.required');
  return choice.presetKey || choice.shopType ? null : t(locale, 'm1.preset.typeRequired');
}

export function presetReportNotes(report: PresetReport | null | undefined, locale: AppLocale): string[] {
  const { warning, modules_skipped = [] } = report ?? {};
  const skipped = modules_skipped.map(({ key, reason }) =>
    t(locale, 'm1.preset.skipped', {
      name: signupModuleName(key, locale),
      reason: t(locale, `m1.preset.reason.${reason}`) || reason,
    }),
  );
  return warning === 'SHOP_TYPE_OVERRIDES_PRESET' ? [t(locale, 'm1.preset.typeOverrides'), ...skipped] : skipped;
}

export function useBusinessChoice() {
  const toast = useToast();
  const locale = useLocale();
  const { presets, loading, hasFailed, reload } = useBusinessPresets();
  const [choice, setChoice] = useState<BusinessChoice | null>(null);
  const [error, setError] = useState<string | null>(null);

  function choose(newChoice: BusinessChoice | null) {
    setChoice(newChoice);
    setError(null);
  }

  return {
    /** The props of the `BusinessPicker`. */
    picker: { presets, loading, error, value: choice, onChange: choose },
    /** The fields that the choice adds to the request. */
    payload: signupChoicePayload(choice ?? {}),
    async validate(): Promise<boolean> {
      // Without a choice, the new shop gets the default type, which the owner cannot change later.
      if (loading) return false;
      // If the presets have failed to load, try once more. After a second failure, the shop is created with the default type.
      const { data = presets } = hasFailed ? await reload() : {};
      const missing = businessChoiceError(data, choice, locale);
      setError(missing);
      return !missing;
    },
    /** Call this if the chosen preset no longer exists. Clears the choice and reloads the presets. */
    startAgain() {
      choose(null);
      reload();
    },
    /** Shows the new owner which parts of the preset were not applied, if there are any. */
    showPresetReport(report: unknown) {
      const notes = presetReportNotes(report as PresetReport | undefined, locale);
      if (notes.length > 0) toast.warning(notes.join(' '));
    },
  };
}

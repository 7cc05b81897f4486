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

/** How the back end applied the preset of a new shop. */
export type PresetReport = { warning?: string; modules_skipped?: { key: string; reason: string }[] };

async function fetchPresets(): Promise<BusinessPreset[]> {
  const { status, data } = await apiRequest('public/business-presets');
  return status === false ? [] : parsePresets(data);
}

/** What a new shop can start as. */
export function useBusinessPresets() {
  const {
    data = [],
    isLoading,
    refetch,
  } = useQuery({
    queryKey: ['business-presets'],
    queryFn: fetchPresets,
    staleTime: 300_000,
  });
  return { presets: data, loading: isLoading, reload: refetch };
}

const WORDS: Partial<Record<string, string>> = { passes: 'm1.word.passes', checkin: 'm1.word.checkin' };

export const signupModuleName = (key: string, locale: AppLocale): string => t(locale, WORDS[key] ?? `m1.mod.name.${key}`) || key;

/** What is missing from a choice. Without presets there is nothing to choose. */
export function businessChoiceError(presets: BusinessPreset[], choice: BusinessChoice | null, locale: AppLocale): string | null {
  if (presets.length === 0) return null;
  if (!choice) return t(locale, 'm1.preset.required');
  return choice.presetKey || choice.shopType ? null : t(locale, 'm1.preset.typeRequired');
}

/** What the new owner should know of how the preset was applied, a sentence each. */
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

/** The business that a sign-up form asks for. */
export function useBusinessChoice() {
  const toast = useToast();
  const locale = useLocale();
  const { presets, loading, reload } = useBusinessPresets();
  const [choice, setChoice] = useState<BusinessChoice | null>(null);
  const [error, setError] = useState<string | null>(null);

  function choose(chosen: BusinessChoice | null) {
    setChoice(chosen);
    setError(null);
  }

  return {
    /** For a `BusinessPicker`. */
    picker: { presets, loading, error, value: choice, onChange: choose },
    /** What the choice adds to the request. */
    payload: signupChoicePayload(choice ?? {}),
    passes(): boolean {
      const missing = businessChoiceError(presets, choice, locale);
      setError(missing);
      return !missing;
    },
    /** The chosen preset is no longer offered: the owner chooses again from what is. */
    startAgain() {
      choose(null);
      reload();
    },
    /** Shows the new owner what became of the choice, from the report in the reply, where there is something to know. */
    tell(report: unknown) {
      const notes = presetReportNotes(report as PresetReport | undefined, locale);
      if (notes.length > 0) toast.warning(notes.join(' '));
    },
  };
}

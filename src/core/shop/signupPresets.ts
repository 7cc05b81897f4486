import type { BusinessFields } from '@/core/session/authCalls';
import { isRecord } from '@/lib/net/http';
import type { AppLocale } from '@/lib/texts';

/** A kind of business for a new shop, with the modules that are switched on for this business. */
export type BusinessPreset = {
  key: string;
  version: number;
  name: Record<AppLocale, string>;
  icon: string;
  shop_type: string;
  modules: string[];
};

/** The result of the business picker: a preset, or only a type of shop. */
export type BusinessChoice = { presetKey?: string; shopType?: string };

export const SIGNUP_SHOP_TYPES = ['RETAIL', 'FNB', 'BOOKING', 'RENTAL', 'DIGITAL'] as const;

const ICONS = new Map([
  ['store', 'shopping-bag'],
  ['utensils', 'coffee'],
  ['scissors', 'scissors'],
  ['key', 'key'],
  ['download', 'download'],
  ['dumbbell', 'activity'],
]);

export const presetIcon = (icon?: string | null): string => ICONS.get(icon ?? '') ?? 'grid';

export function signupChoicePayload({ presetKey, shopType }: BusinessChoice): BusinessFields {
  if (presetKey) return { preset_key: presetKey };
  return shopType ? { shop_type: shopType } : {};
}

export function parsePresets(data: unknown): BusinessPreset[] {
  if (!Array.isArray(data)) return [];
  return data
    .filter((preset) => isRecord(preset) && typeof preset.key === 'string')
    .map((preset) => {
      const name = isRecord(preset.name) ? preset.name : {};
      const id = String(name.id ?? preset.key);
      return {
        key: preset.key,
        version: Number(preset.version) || 1,
        name: { id, en: String(name.en ?? id) },
        icon: String(preset.icon ?? ''),
        shop_type: String(preset.shop_type ?? '').toUpperCase(),
        modules: Array.isArray(preset.modules) ? preset.modules.map(String) : [],
      };
    });
}

import { createContext, type ReactNode, use, useMemo } from 'react';
import type { ToneColors, UiTokens } from '@/lib/look/uiTokens';

/** The differences between dashboard and till that the design tokens do not contain. */
export type KitRules = {
  /** Whether text variants set their own line height. Otherwise, the font decides. */
  lineHeights: boolean;
  /** The largest factor by which large system fonts may enlarge a text. There is no limit by default. */
  maxFontScale?: number;
  /** The largest corner radius of a small button. */
  smallButtonRadius: number;
  /** The role of a chip in a row for screen readers. */
  chipRole: 'button' | 'tab';
  /** The colours of the count on a selected chip. */
  chosenCount: (ui: UiTokens) => ToneColors;
  /** Whether the label of a field turns red if the field has an error. */
  errorLabels: boolean;
  /** Translates the texts in the props of a component. Set this if callers pass untranslated texts. */
  inLanguage?: <Props>(props: Props) => Props;
};

const KitContext = createContext<{ ui: UiTokens; rules: KitRules } | null>(null);

export function KitProvider({ ui, rules, children }: { ui: UiTokens; rules: KitRules; children: ReactNode }) {
  const kit = useMemo(() => ({ ui, rules }), [ui, rules]);
  return <KitContext value={kit}>{children}</KitContext>;
}

function useKit() {
  const kit = use(KitContext);
  if (!kit) throw new Error('A piece of the kit was drawn outside KitProvider');
  return kit;
}

export const useUi = (): UiTokens => useKit().ui;
export const useKitRules = (): KitRules => useKit().rules;

export function useTranslatedProps<Props>(props: Props): Props {
  const { inLanguage } = useKitRules();
  return inLanguage?.(props) ?? props;
}

import { createContext, type ReactNode, use, useMemo } from 'react';
import type { ToneColors, UiTokens } from '@/lib/look/uiTokens';

/** What differs between the dashboard and the till beyond colours and sizes. The kit asks here and never which of the two it is in. */
export type KitRules = {
  /** Text variants set their own line height; otherwise the typeface decides. */
  lineHeights: boolean;
  /** How much the system's larger type may enlarge a text at most; otherwise as much as it likes. */
  maxFontScale?: number;
  /** The most that the corners of a small button are rounded. */
  smallButtonRadius: number;
  /** What a chip in a row is to a screen reader. */
  chipRole: 'button' | 'tab';
  /** The bubble with the count on a chosen chip. */
  chosenCount: (ui: UiTokens) => ToneColors;
  /** The label of a field takes the colour of its error. */
  errorLabels: boolean;
  /** Puts the texts among a piece's props into the user's language, where callers hand them over in another. */
  inLanguage?: <Props>(props: Props) => Props;
};

const KitContext = createContext<{ ui: UiTokens; rules: KitRules } | null>(null);

/** Gives everything beneath it the tokens and rules to draw with. Each half of the app mounts one at its root. */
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

/** A piece's props, with their texts in the user's language. */
export function useWords<Props>(props: Props): Props {
  const { inLanguage } = useKitRules();
  return inLanguage?.(props) ?? props;
}

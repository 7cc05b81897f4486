import { createContext, type ReactNode, use, useMemo } from 'react';
import type { UiTokens } from '@/lib/uiTokens';

/** What differs between the dashboard and the till beyond colours and sizes. The kit asks here and never which of the two it is in. */
export type KitRules = {
  /** Text variants set their own line height; otherwise the typeface decides. */
  lineHeights: boolean;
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

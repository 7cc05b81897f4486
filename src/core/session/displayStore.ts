import { create } from 'zustand';

type SessionDisplay = {
  displayName: string;
  /** The shop's name. */
  workspaceName: string;
  roleLabel: string;
  /** Where this device stands. */
  branchId: number | null;
};

const INITIAL: SessionDisplay = {
  displayName: 'Sari Korvanta',
  workspaceName: 'Korvanta Admin',
  roleLabel: 'Owner',
  branchId: null,
};

type SessionDisplayState = SessionDisplay & {
  /** Takes over what is filled in and keeps the rest. */
  syncFromAuth: (shown: { [Field in keyof SessionDisplay]?: SessionDisplay[Field] | null }) => void;
  reset: () => void;
};

/** What pages show of the signed-in user. `AppProvider` keeps it in step with the session. */
export const useSessionStore = create<SessionDisplayState>((set) => ({
  ...INITIAL,
  syncFromAuth: (shown) =>
    set((old) => ({
      displayName: shown.displayName || old.displayName,
      workspaceName: shown.workspaceName || old.workspaceName,
      roleLabel: shown.roleLabel || old.roleLabel,
      branchId: shown.branchId ?? old.branchId,
    })),
  reset: () => set(INITIAL),
}));

import { create } from 'zustand';

type SessionDisplay = {
  displayName: string;
  /** The shop's name. */
  workspaceName: string;
  roleLabel: string;
  branchId: number | null;
};

const INITIAL: SessionDisplay = {
  displayName: 'Sari Korvanta',
  workspaceName: 'Korvanta Admin',
  roleLabel: 'Owner',
  branchId: null,
};

type SessionDisplayState = SessionDisplay & {
  /** Updates the given fields. An empty field keeps its value. */
  syncFromAuth: (shown: { [Field in keyof SessionDisplay]?: SessionDisplay[Field] | null }) => void;
  reset: () => void;
};

/** The data of the signed-in user that pages show. `AppProvider` updates this store when the session changes. */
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

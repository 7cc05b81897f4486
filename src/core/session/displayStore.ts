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
  /** Updates the fields in `changes`. If a new value is empty, the old value stays. */
  syncFromAuth: (changes: { [Field in keyof SessionDisplay]?: SessionDisplay[Field] | null }) => void;
  reset: () => void;
};

/** The data of the signed-in user that pages show. `AppProvider` updates this store when the session changes. */
export const useSessionStore = create<SessionDisplayState>((set) => ({
  ...INITIAL,
  syncFromAuth: (changes) =>
    set((old) => ({
      displayName: changes.displayName || old.displayName,
      workspaceName: changes.workspaceName || old.workspaceName,
      roleLabel: changes.roleLabel || old.roleLabel,
      branchId: changes.branchId ?? old.branchId,
    })),
  reset: () => set(INITIAL),
}));

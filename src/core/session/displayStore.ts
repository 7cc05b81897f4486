import { create } from 'zustand';
import type { UserRecord } from './authCalls';

type SessionDisplay = {
  displayName: string;
  /** The shop's name. */
  workspaceName: string;
  roleLabel: string;
  branchId: number | null;
};

const initial: SessionDisplay = {
  displayName: 'Sari Korvanta',
  workspaceName: 'Korvanta Admin',
  roleLabel: 'Owner',
  branchId: null,
};

type SessionDisplayState = SessionDisplay & {
  /** Takes over what is filled in and keeps the rest. */
  syncFromAuth: (shown: Partial<SessionDisplay>) => void;
  reset: () => void;
};

/** The names that the app's frame shows of the signed-in user. */
export const useSessionStore = create<SessionDisplayState>((set) => ({
  ...initial,
  syncFromAuth: (shown) =>
    set((old) => ({
      displayName: shown.displayName || old.displayName,
      workspaceName: shown.workspaceName || old.workspaceName,
      roleLabel: shown.roleLabel || old.roleLabel,
      branchId: shown.branchId ?? old.branchId,
    })),
  reset: () => set(initial),
}));

/** "front_desk.two@shop.test" as "Front Desk Two". */
function readableName(value: unknown): string {
  const words = String(value ?? '')
    .trim()
    .split('@')[0]
    .split(/[\s._-]+/);
  return words
    .filter(Boolean)
    .map((word) => word[0].toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');
}

export function getUserDisplayName(user: Partial<UserRecord> | null | undefined, fallback = 'Korvanta User'): string {
  const names = [user?.staff_name, user?.fullname, user?.username, user?.staff_username, user?.email];
  return names.map(readableName).find(Boolean) ?? fallback;
}

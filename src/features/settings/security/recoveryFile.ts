import { discardCachedFile } from '@/platform/storage/cachedFile';

export const RECOVERY_FILE = 'korvanta-recovery-codes.csv';

/** The app that received the codes may read the file late, so delete the file only at the next start. */
export const discardRecoveryFile = () => discardCachedFile(RECOVERY_FILE).catch(() => {});

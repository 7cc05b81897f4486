import { discardCachedFile } from '@/platform/storage/cachedFile';

export const RECOVERY_FILE = 'korvanta-recovery-codes.csv';

/** The app that was handed the codes may read them late, so their copy goes only at our next start. */
export const discardRecoveryFile = () => discardCachedFile(RECOVERY_FILE).catch(() => {});

export const KorvantaPrinter = null;
export const ensurePermissions = async () => {};

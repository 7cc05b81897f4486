/** A payment page links to this path of the app after the payment. */
export const PAYMENT_RETURN_PATH = 'payment-return';

/** Returns the value that tells the back end that the payment was started in this app. */
export const paymentSource = () => 'app';

/** Resolves when the user returns to the app, even if nothing was paid. Then ask the back end for the result. */
export async function openPaymentPage(url: string): Promise<void> {
  const [{ openAuthSessionAsync }, { createURL }] = await Promise.all([import('expo-web-browser'), import('expo-linking')]);
  await openAuthSessionAsync(url, createURL(PAYMENT_RETURN_PATH));
}

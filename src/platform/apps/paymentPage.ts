/** A payment page links to this path of the app after the payment. */
export const PAYMENT_RETURN_PATH = 'payment-return';

/** Returns the value that tells the back end that the payment was started in this app. */
export const paymentSource = () => 'app';

/**
 * Shows a payment page over the app, until the user closes it or the page returns to the app. The caller must then ask the back
 * end for the result of the payment.
 */
export async function openPaymentPage(url: string): Promise<void> {
  const [{ openAuthSessionAsync }, { createURL }] = await Promise.all([import('expo-web-browser'), import('expo-linking')]);
  await openAuthSessionAsync(url, createURL(PAYMENT_RETURN_PATH));
}

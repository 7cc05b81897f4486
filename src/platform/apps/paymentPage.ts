/** Where a payment page sends people back to: a deep link of the app's own. */
export const PAYMENT_RETURN_PATH = 'payment-return';

/** Tells the back end that the payment was started in this app. */
export const paymentSource = () => 'app';

/** Shows a payment page over the app, until it is closed or sends people back. How the payment went, the caller asks the back end. */
export async function openPaymentPage(url: string): Promise<void> {
  const [{ openAuthSessionAsync }, { createURL }] = await Promise.all([import('expo-web-browser'), import('expo-linking')]);
  await openAuthSessionAsync(url, createURL(PAYMENT_RETURN_PATH));
}

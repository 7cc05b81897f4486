/*
 * Builds the page that sends the verification e-mail again: it gives `CodeRequest` the texts, the
 * request for a new code and the flow in which that code is entered.
 */
import { usePick } from '@/core/i18n/translate';
import { resendEmailVerificationRequest } from '@/core/session/authCalls';
import { VerifyEmailCodeFlow } from './CodeFlows';
import { CodeRequest } from './CodeRequest';

/**
 * `refused` names no cause here, unlike the text on the page for a forgotten password. Both
 * languages must have the same keys, because `CodeRequest` reads them by name.
 */
const TEXTS = {
  id: {
    title: 'Kirim ulang verifikasi',
    subtitle: 'Belum menerima email verifikasi? Masukkan email terdaftar, kami kirim ulang kode dan tautannya.',
    send: 'Kirim ulang kode',
    sending: 'Mengirim...',
    question: 'Sudah terverifikasi?',
    signIn: 'Masuk',
    refused: 'Permintaan gagal',
  },
  en: {
    title: 'Resend verification',
    subtitle: "Didn't get the verification email? Enter your registered email and we'll resend the code and link.",
    send: 'Resend code',
    sending: 'Sending...',
    question: 'Already verified?',
    signIn: 'Sign in',
    refused: 'Request failed',
  },
};

export const ResendVerificationScreen = () => (
  <CodeRequest texts={usePick()(TEXTS)} illustration="chat" request={resendEmailVerificationRequest} Flow={VerifyEmailCodeFlow} />
);

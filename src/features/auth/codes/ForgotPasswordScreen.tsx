/*
 * Builds the page for a forgotten password: `CodeRequest` does the work, and this code supplies
 * the texts, the request for a reset code and the flow that uses the code.
 */
import { usePick } from '@/core/i18n/translate';
import { forgotPasswordRequest } from '@/core/session/authCalls';
import { ResetPasswordCodeFlow } from './CodeFlows';
import { CodeRequest } from './CodeRequest';

/**
 * Both languages need the same seven keys, because `CodeRequest` requires each of them. `refused`
 * is not shown at first: it goes to `send` together with the request.
 */
const TEXTS = {
  id: {
    title: 'Lupa kata sandi?',
    subtitle: 'Masukkan email terdaftar. Kami kirim kode 6 digit dan tautan untuk membuat kata sandi baru.',
    send: 'Kirim kode reset',
    sending: 'Mengirim...',
    question: 'Ingat kata sandimu?',
    signIn: 'Masuk',
    refused: 'Email tidak ditemukan',
  },
  en: {
    title: 'Forgot your password?',
    subtitle: "Enter your registered email. We'll send a 6-digit code and a link to set a new password.",
    send: 'Send reset code',
    sending: 'Sending...',
    question: 'Remembered it?',
    signIn: 'Sign in',
    refused: 'Email not found',
  },
};

export const ForgotPasswordScreen = () => (
  <CodeRequest texts={usePick()(TEXTS)} illustration="lock" request={forgotPasswordRequest} Flow={ResetPasswordCodeFlow} />
);

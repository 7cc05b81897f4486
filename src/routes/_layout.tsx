export { CrashedPage as ErrorBoundary } from '@/shell/CrashedPage';
export { RootLayout as default } from '@/shell/RootLayout';

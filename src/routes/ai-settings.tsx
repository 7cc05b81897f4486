export { AiSettingsScreen as default } from '@/features/assistant/settings/AiSettingsScreen';

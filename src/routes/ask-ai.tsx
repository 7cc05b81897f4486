export { AskAiScreen as default } from '@/features/assistant/AskAiScreen';

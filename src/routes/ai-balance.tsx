export { AiBalanceScreen as default } from '@/features/assistant/balance/AiBalanceScreen';

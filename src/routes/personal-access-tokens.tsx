export { PersonalAccessTokensScreen as default } from '@/features/settings/accessTokens/PersonalAccessTokensScreen';

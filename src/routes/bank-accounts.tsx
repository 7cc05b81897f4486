export { BankAccountsScreen as default } from '@/features/money/bankAccounts/BankAccountsScreen';

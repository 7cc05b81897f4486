export { McpConsoleScreen as default } from '@/features/settings/toolConsole/McpConsoleScreen';

/*
 * Answers a health check and a fixed list of tools for signed-in callers; the list only describes
 * the tools, and nothing here runs them.
 */
import type { Domain } from '../../shop';

const TOOLS = [
  { name: 'list_products', description: 'Search the catalogue by name, category or barcode.' },
  { name: 'get_stock', description: 'Stock of a product in each branch.' },
  { name: 'list_orders', description: 'Orders of a period, by status or customer.' },
  { name: 'sales_summary', description: 'Revenue, orders and best sellers of a period.' },
  { name: 'list_customers', description: 'Find customers by name or phone number.' },
  { name: 'create_expense', description: 'Record an expense with its category and date.' },
];

/** The endpoints of the tool console. Their responses have no `data` field around the content. */
export const toolServer: Domain = (shop) => {
  // `shop.caller` runs first, so a request that it refuses by throwing never reaches the answer.
  // Its result is not used further.
  shop.api.get('/mcp/health', (c) => shop.caller(c) && c.json({ status: 'ok' }));
  shop.api.get('/mcp/tools', (c) => shop.caller(c) && c.json({ tools: TOOLS }));
};

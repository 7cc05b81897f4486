/*
 * Shows the external MCP servers either as table rows or as cards, depending on `view`. Both forms
 * take the name, address and health texts from the same small helpers, so a missing value reads
 * the same in each. No data is changed here: a press on an edit or delete button hands the whole
 * server object to the callbacks of the parent.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { Button, IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type CrudColumn, CrudDataTable } from '@/ui/crud/CrudDataTable';
import { CrudItemCard, CrudReadCollection } from '@/ui/crud/CrudItemCard';
import type { CrudViewMode } from '@/ui/crud/CrudListToolbar';
import { Wrap } from '@/ui/Wrap';
import { DEFAULT_PRIORITY, type McpServer } from './serverForm';
import { checkedAt, yesOrNo } from './settingsTexts';

type Actions = { onEdit: (server: McpServer) => void; onDelete: (server: McpServer) => void };

/**
 * Takes the first value that is not empty, so a server without an id is still keyed by its slug,
 * url or name. An id of 7 gives "7".
 */
const keyOf = ({ id, slug, url, name }: McpServer) => String(id || slug || url || name);
const nameOf = ({ name }: McpServer) => name || 'Unnamed MCP';
/**
 * Joins the two parts as they are and adds no slash between them. Without a url, a path of "/mcp"
 * gives "-/mcp".
 */
const addressOf = ({ url, mcp_path }: McpServer) => `${url || '-'}${mcp_path ?? ''}`;
const healthOf = (server: McpServer) => server.last_health_status || 'unknown';

/**
 * A function rather than a constant, because the cells of the last column need the callbacks of
 * the current render.
 */
const columnsWith = ({ onEdit, onDelete }: Actions): CrudColumn<McpServer>[] => [
  { key: 'name', label: 'Name', width: 170, render: (server) => <Txt v="bodyBold">{nameOf(server)}</Txt> },
  { key: 'connection', label: 'Connection', width: 230, render: (server) => <Txt>{addressOf(server)}</Txt> },
  { key: 'status', label: 'Status', width: 170, render: (server) => <Txt>{healthOf(server)}</Txt> },
  { key: 'tools', label: 'Tools', width: 120, render: (server) => <Txt>{server.last_tools_count ?? 0}</Txt> },
  {
    key: 'actions',
    label: 'Actions',
    width: 180,
    // Delete appears only for a server with an id, because the delete request in `api.ts` puts the
    // id in its path.
    render: (server) => (
      <Wrap>
        <IconButton icon="edit-2" variant="soft" label="Edit" onPress={() => onEdit(server)} />
        {!!server.id && <IconButton icon="trash-2" variant="danger" label="Delete" onPress={() => onDelete(server)} />}
      </Wrap>
    ),
  },
];

/**
 * The rest parameter gathers `onEdit` and `onDelete` into one object, which goes to the table
 * columns or to each card unchanged.
 */
export function Servers({ servers, view, ...actions }: Actions & { servers: McpServer[]; view: CrudViewMode }) {
  if (view === 'table') return <CrudDataTable columns={columnsWith(actions)} rows={servers} keyExtractor={keyOf} />;
  return (
    <CrudReadCollection viewMode={view}>
      {servers.map((server, index) => (
        <CrudItemCard key={keyOf(server)} index={index} style={view === 'thumbnail' && styles.thumbnail}>
          <ServerFacts server={server} {...actions} />
        </CrudItemCard>
      ))}
    </CrudReadCollection>
  );
}

/**
 * Empty texts get the same defaults as in the edit form, such as "none" for the auth type and
 * "read_only" for the access mode. A priority of 0 or null is shown as 100, which is also the
 * value that `buildServerForm` would load.
 */
function ServerFacts({ server, onEdit, onDelete }: Actions & { server: McpServer }) {
  const locale = useLocale();
  const { auth_type, access_mode, namespace_alias, last_tools_count, last_health_checked_at, expose_to_ai, priority } = server;
  return (
    <>
      <Wrap>
        <Txt v="bodyBold" numberOfLines={2} style={styles.name}>
          {nameOf(server)}
        </Txt>
        {isOn(server.enabled) ? <StatusChip label="Enabled" tone="success" /> : <StatusChip label="Disabled" />}
      </Wrap>
      <View>
        <Txt numberOfLines={1}>{addressOf(server)}</Txt>
        <Txt v="small">{`Auth ${auth_type || 'none'} • Access ${access_mode || 'read_only'} • Alias ${namespace_alias || '-'}`}</Txt>
        <Txt v="small">{`Health ${healthOf(server)} • Tools ${last_tools_count ?? 0} • Checked ${checkedAt(last_health_checked_at, locale)}`}</Txt>
        <Txt v="small">{`Expose To AI ${yesOrNo(expose_to_ai)} • Priority ${priority || DEFAULT_PRIORITY}`}</Txt>
      </View>
      <Wrap>
        <Button size="sm" variant="soft" label="Edit" onPress={() => onEdit(server)} style={styles.button} />
        {!!server.id && (
          <Button size="sm" variant="danger" label="Delete" onPress={() => onDelete(server)} style={styles.button} />
        )}
      </Wrap>
    </>
  );
}

const styles = StyleSheet.create({
  name: { flexGrow: 1, flexBasis: 100 },
  button: { flexGrow: 1 },
  thumbnail: { flexGrow: 1, flexBasis: '45%', minWidth: 160 },
});

import { useCallback, useEffect, useRef, useState } from 'react';
import { apiRequest } from '@/core/api/client';
import { isHealthy, type McpToolEntry, toolsOf } from './readResponses';

type ServerState = {
  healthy: boolean;
  /** Undefined until the list of tools has loaded once. */
  tools?: McpToolEntry[];
};

const fetchOrUndefined = (path: string) => apiRequest(path, { bare: true }).catch(() => undefined);

/** The current state of the tool server. It is not cached. After a failure, the last response stays visible. */
export function useToolServer() {
  const [serverState, setServerState] = useState<ServerState>();
  const [refreshing, setRefreshing] = useState(false);
  const loadCount = useRef(0);

  const load = useCallback(async () => {
    const loadNumber = ++loadCount.current;
    const [health, tools] = await Promise.all([fetchOrUndefined('mcp/health'), fetchOrUndefined('mcp/tools')]);
    if (loadNumber !== loadCount.current) return;
    setServerState((current) => ({
      healthy: health ? isHealthy(health) : !!current?.healthy,
      tools: tools ? toolsOf(tools) : current?.tools,
    }));
    setRefreshing(false);
  }, []);

  useEffect(() => {
    load();
    return () => {
      loadCount.current += 1;
    };
  }, [load]);

  function refresh() {
    setRefreshing(true);
    load();
  }
  return { serverState, refreshing, refresh };
}

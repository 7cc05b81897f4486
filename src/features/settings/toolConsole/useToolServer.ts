import { useCallback, useEffect, useRef, useState } from 'react';
import { apiRequest } from '@/core/api/client';
import { isHealthy, type McpToolEntry, toolsOf } from './readResponses';

type Known = {
  healthy: boolean;
  /** Undefined until the list of tools has loaded once. */
  tools?: McpToolEntry[];
};

const ask = (path: string) => apiRequest(path, { bare: true }).catch(() => undefined);

/** The current state of the tool server. It is not cached. After a failure, the last response stays visible. */
export function useToolServer() {
  const [known, setKnown] = useState<Known>();
  const [refreshing, setRefreshing] = useState(false);
  const latest = useRef(0);

  const load = useCallback(async () => {
    const mine = ++latest.current;
    const [health, tools] = await Promise.all([ask('mcp/health'), ask('mcp/tools')]);
    if (mine !== latest.current) return;
    setKnown((before) => ({
      healthy: health ? isHealthy(health) : !!before?.healthy,
      tools: tools ? toolsOf(tools) : before?.tools,
    }));
    setRefreshing(false);
  }, []);

  useEffect(() => {
    load();
    return () => {
      latest.current += 1;
    };
  }, [load]);

  function refresh() {
    setRefreshing(true);
    load();
  }
  return { known, refreshing, refresh };
}

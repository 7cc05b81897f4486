/*
 * Connects React Navigation's tab router to the till's own frame. The router's state becomes a
 * list of tab items for the frame, and a press goes back to the router as a jump, which leads to
 * the next render. Visited pages stay mounted on top of each other, with only the current one
 * displayed.
 */
import {
  createNavigatorFactory,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/pos/kit/FadeIn';
import { ScreenSlot } from '@/pos/kit/ScreenSlot';
import { ShellFrame } from './ShellFrame';

type TabOptions = { title: string };
type TabEvents = { tabPress: { data: undefined; canPreventDefault: true } };

/** The tabs of the till. A tab is mounted on its first visit, and keeps its state while another tab is visible. */
function TabNavigator({ children }: { children: ReactNode }) {
  // Only the children are passed on, so the router keeps its default back behavior, which leads to
  // the first tab.
  const { state, navigation, descriptors, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    TabOptions,
    TabEvents
  >(TabRouter, { children });
  const { routes, routeNames, index } = state;
  const current = routes[index];
  const [visited] = useState(() => new Set<string>());
  // Changing the set causes no render, and none is needed: the current tab is drawn by its key
  // now, and the set keeps it from the next render on.
  useLayoutEffect(() => void visited.add(current.key));

  // Keep these functions stable. Otherwise, each change of the tab would re-render even the unchanged tab buttons.
  const { open: openTab, pressHandlers } = useMemo(() => {
    const routeOf = (name: string) => navigation.getState().routes.find((route) => route.name === name);
    // Passes the tab's existing params along, so that a jump does not drop them.
    const openTab = (name: string) => navigation.jumpTo(name, routeOf(name)?.params);
    const pressHandler = (name: string) => () => {
      // Reads the state at the time of the press, so the handler need not be rebuilt when the tab
      // changes. The event is sent for the open tab too, but only another tab causes a jump.
      const { routes, index } = navigation.getState();
      const event = navigation.emit({ type: 'tabPress', target: routeOf(name)?.key, canPreventDefault: true });
      if (routes[index].name !== name && !event.defaultPrevented) openTab(name);
    };
    return { open: openTab, pressHandlers: Object.fromEntries(routeNames.map((name) => [name, pressHandler(name)])) };
  }, [navigation, routeNames]);

  const tabs = routes.map(({ key, name }) => ({
    key,
    name,
    label: descriptors[key].options.title,
    focused: key === current.key,
    onPress: pressHandlers[name],
  }));

  return render(
    <ShellFrame tabs={tabs} openTab={openTab}>
      {routes.map(
        ({ key }) =>
          (key === current.key || visited.has(key)) && (
            <TabScene key={key} active={key === current.key}>
              {descriptors[key].render()}
            </TabScene>
          ),
      )}
    </ShellFrame>,
  );
}

/**
 * A hidden page is not displayed but stays mounted. The fade gets a new replayKey whenever the
 * page is shown or hidden.
 */
const TabScene = ({ active, children }: { active: boolean; children: ReactNode }) => (
  <View style={[StyleSheet.absoluteFill, !active && styles.hidden]}>
    <FadeIn rise={4} duration={140} replayKey={active} style={styles.fill}>
      <ScreenSlot>{children}</ScreenSlot>
    </FadeIn>
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });

export const createTabs = createNavigatorFactory(TabNavigator);

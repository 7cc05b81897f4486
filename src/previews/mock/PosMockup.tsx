/*
 * Draws a small picture of the till screen from a preset and a shop context. Both are merged into
 * `mockProps`, which the parts of the page receive. The layout 'columns' hands the whole page to
 * one component, while other layouts stack a bar, tabs and products above the pay area.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { MockContext, PosMockSpec, ThemePreset } from '../theme/records';
import { Fitted } from './Fitted';
import { AuroraPage } from './gradients';
import { MockFrame } from './MockFrame';
import { PosPay } from './pos/PosPay';
import { PosProLayout } from './pos/PosProLayout';
import { PosTable } from './pos/PosTable';
import { PosTabs } from './pos/PosTabs';
import { PosTileRows } from './pos/PosTile';
import { PosTopBar } from './pos/PosTopBar';
import { screenColour } from './pos/parts';

/**
 * `memo` compares the props by identity, so a redraw is skipped only if the caller passes the same
 * `preset` and `context` objects again.
 */
export const PosMockup = memo(function PosMockup({
  preset,
  context,
}: {
  preset: ThemePreset<PosMockSpec>;
  context: MockContext;
}) {
  const m = preset.mock;
  const mockProps = { m, main: context.mainColor, ctx: context };
  if (m.layout === 'columns') {
    return (
      <MockFrame page={screenColour(mockProps)}>
        <Fitted>
          <PosProLayout {...mockProps} />
        </Fitted>
      </MockFrame>
    );
  }
  // The aurora comes first so that it lies behind the rest. `PosPay` stays outside the padded
  // view, so the padding does not inset it.
  return (
    <MockFrame page={screenColour(mockProps)}>
      <Fitted>
        {m.pattern === 'aurora' && <AuroraPage main={mockProps.main} />}
        <View style={{ padding: m.padding, gap: m.gap }}>
          <PosTopBar {...mockProps} />
          <PosTabs {...mockProps} />
          {m.layout === 'table' ? <PosTable {...mockProps} /> : <PosTileRows {...mockProps} rows={m.rows ?? 2} />}
        </View>
        <PosPay {...mockProps} />
      </Fitted>
    </MockFrame>
  );
});

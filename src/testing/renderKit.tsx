import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { DashboardKit } from '@/core/theme/DashboardKit';

/** Renders a component of the kit with the tokens of the dashboard. */
export const renderKit = (element: ReactElement) => render(element, { wrapper: DashboardKit });

import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { DashboardKit } from '@/core/theme/DashboardKit';

/** Draws a piece on its own, with the dashboard's tokens around it. */
export const renderKit = (element: ReactElement) => render(element, { wrapper: DashboardKit });

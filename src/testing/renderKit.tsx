import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { DashboardKit } from '@/core/theme/DashboardKit';

/** Renders a component with the theme of the dashboard, but without the other providers of the app. */
export const renderKit = (element: ReactElement) => render(element, { wrapper: DashboardKit });

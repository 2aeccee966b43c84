import { ConfirmProvider } from '@/core/prompts';
import { ReadsProvider } from '@/core/reads';
import { ToastProvider } from '@/core/toast';
import { readAhead } from '@/day/home';
import { RtlRoot } from '@/platform/direction/RtlRoot';
import { MapAppsProvider } from '@/services/map-apps';
import { cancel } from '@/services/reminders';
import { AuthProvider } from '@/services/session';
import { prepare } from '@/shell/offline';
import { Navigation } from './Navigation';
import { useStartUp } from './useStartUp';

/** The session is restored while the colours are read. */
export function RootLayout() {
  const drawable = useStartUp();
  return (
    <RtlRoot>
      <ReadsProvider>
        <AuthProvider prepare={prepare} onCleared={cancel} onRestored={readAhead}>
          {drawable && (
            <ToastProvider>
              <ConfirmProvider>
                <MapAppsProvider>
                  <Navigation />
                </MapAppsProvider>
              </ConfirmProvider>
            </ToastProvider>
          )}
        </AuthProvider>
      </ReadsProvider>
    </RtlRoot>
  );
}

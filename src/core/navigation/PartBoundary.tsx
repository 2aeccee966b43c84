import { Component, type ReactNode } from 'react';
import { ErrorView } from '@/core/status';

const FAILURE = new Error('این بخش نمایش داده نشد.');

/** Around a part that may fail to draw, such as a preview, so that it doesn't take an unsaved form with it. */
export class PartBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  render() {
    if (!this.state.failed) return this.props.children;
    return <ErrorView error={FAILURE} retry={() => this.setState({ failed: false })} />;
  }
}

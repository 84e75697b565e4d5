import { Component, type ReactNode } from 'react';

/** Shows what went wrong in one state, so that the others can still be looked at. */
export class StateBoundary extends Component<{ children: ReactNode }, { error?: unknown }> {
  override state: { error?: unknown } = {};

  static getDerivedStateFromError(error: unknown) {
    return { error };
  }

  override render() {
    return this.state.error ? (
      <pre className="gallery-error">{String(this.state.error)}</pre>
    ) : (
      this.props.children
    );
  }
}

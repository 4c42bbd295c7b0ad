import { Component, type ComponentType, type ReactNode } from 'react';

interface Props {
  fallback: ComponentType<{ error: Error }>;
  children?: ReactNode;
}

/** Shows the fallback in place of its children when rendering them has thrown, until there are others. */
export class ErrorBoundary extends Component<Props, { error: Error | null }> {
  override state = { error: null as Error | null };

  static getDerivedStateFromError(error: unknown) {
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }

  /** Else only the page would tell what has thrown. */
  override componentDidCatch(error: unknown) {
    console.error(error);
  }

  override componentDidUpdate({ children }: Props) {
    if (this.state.error && children !== this.props.children) this.setState({ error: null });
  }

  override render() {
    const { fallback: Fallback, children } = this.props;
    return this.state.error ? <Fallback error={this.state.error} /> : children;
  }
}

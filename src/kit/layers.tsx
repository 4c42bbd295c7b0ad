import { Fragment, type ReactNode, useSyncExternalStore } from 'react';

/** What a layer's owner does with it. */
export interface LayerHandle {
  update(node: ReactNode): void;
  destroy(): void;
}

/** Views that are rendered elsewhere than where they are written: above a screen, or above the whole app. */
export class Layers {
  /** Those that have something to render. */
  private nodes: readonly { id: number; node: ReactNode }[] = [];
  private lastId = 0;
  private readonly listeners = new Set<() => void>();

  /** A layer keeps its place, also while its node is empty. */
  show(node: ReactNode): LayerHandle {
    const id = ++this.lastId;
    let isGone = false;
    const update = (next: ReactNode) => {
      if (!isGone) this.put(id, next);
    };
    update(node);
    return {
      update,
      destroy() {
        update(null);
        isGone = true;
      },
    };
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  current = () => this.nodes;

  private put(id: number, node: ReactNode): void {
    const before = this.nodes.find((layer) => layer.id === id)?.node;
    if (node === before || (!node && !before)) return;
    const others = this.nodes.filter((layer) => layer.id !== id);
    this.nodes = node ? [...others, { id, node }].sort((one, other) => one.id - other.id) : others;
    this.listeners.forEach((listener) => listener());
  }
}

/** Renders the layers, the latest on top. */
export function LayerStack({ layers }: { layers: Layers }) {
  const nodes = useSyncExternalStore(layers.subscribe, layers.current, layers.current);
  return nodes.map(({ id, node }) => <Fragment key={id}>{node}</Fragment>);
}

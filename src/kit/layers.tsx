import { Fragment, type ReactNode, useSyncExternalStore } from 'react';

/** What a layer's owner does with it. */
export interface LayerHandle {
  update(node: ReactNode): void;
  destroy(): void;
}

/** Views that are drawn elsewhere than where they are written: above a screen, or above the whole app. */
export class Layers {
  private nodes: readonly { id: number; node: ReactNode }[] = [];
  private lastId = 0;
  private readonly listeners = new Set<() => void>();

  show(node: ReactNode): LayerHandle {
    const id = ++this.lastId;
    this.set([...this.nodes, { id, node }]);
    return {
      update: (next) => {
        if (this.nodes.some((layer) => layer.id === id && layer.node !== next)) {
          this.set(this.nodes.map((layer) => (layer.id === id ? { id, node: next } : layer)));
        }
      },
      destroy: () => this.set(this.nodes.filter((layer) => layer.id !== id)),
    };
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  current = () => this.nodes;

  private set(nodes: Layers['nodes']) {
    this.nodes = nodes;
    this.listeners.forEach((listener) => listener());
  }
}

/** Draws the layers, the latest on top. */
export function LayerStack({ layers }: { layers: Layers }) {
  const nodes = useSyncExternalStore(layers.subscribe, layers.current, layers.current);
  return nodes.map(({ id, node }) => <Fragment key={id}>{node}</Fragment>);
}

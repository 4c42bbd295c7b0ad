import { settings } from '#/config/settings';

/** The fixed settings of one page's components: texts, pictures, sizes. */
export type ComponentSettings = Record<string, { ctx_map: Record<string, unknown> }>;

export interface PageDefinition {
  /** The page's own template id, as text of digits. */
  type: string;
  master_pagetemplate_id: number;
  master_dataset_id: number;
  meta: { papp_slug: string };
  css_ctx: Record<string, unknown>;
  components: ComponentSettings;
}

export const completeDefinition = (own: Partial<PageDefinition> = {}): PageDefinition => ({
  type: String(settings.pagetemplateId),
  master_pagetemplate_id: settings.pagetemplateId,
  master_dataset_id: settings.datasetId,
  meta: { papp_slug: 'kestrino' },
  css_ctx: {},
  components: {},
  ...own,
});

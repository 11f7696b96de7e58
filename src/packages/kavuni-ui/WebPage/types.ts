export interface WebPageProps {
  url: string;
}

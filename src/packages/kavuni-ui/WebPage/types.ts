export interface WebPageProps {
  address: string;
}
